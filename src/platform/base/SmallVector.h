/*
 * Keeps its elements in a union of an inline array and a heap pointer, where `capacity_` alone
 * tells which of the two is in use. Growth goes through `resize` and `reserve`; once the elements
 * have moved to the heap, a smaller size leaves them there.
 */
#pragma once
#include <algorithm>
#include <cstdint>
#include <type_traits>
#include <utility>

namespace platform {

/// A vector of plain values that does not allocate while it holds at most `kNear` of them.
template <class T, uint32_t kNear = 16 / sizeof(T)>
class SmallVector {
  // `swap` copies the union as raw bytes, which only suits types that can be copied that way.
  static_assert(std::is_trivially_copyable_v<T>);

 public:
  SmallVector() {}
  SmallVector(const SmallVector& other) : SmallVector() {
    resize(other.size_);
    std::copy(other.begin(), other.end(), begin());
  }
  SmallVector(SmallVector&& other) noexcept : SmallVector() { swap(other); }
  SmallVector& operator=(SmallVector other) noexcept {
    swap(other);
    return *this;
  }
  ~SmallVector() {
    if (isFar()) delete[] values_.far;
  }

  void push_back(T value) {
    resize(size_ + 1);
    begin()[size_ - 1] = value;
  }
  /// New places hold `T()`.
  void resize(uint32_t size) {
    reserve(size);
    // Growing from 2 to 5 fills places 2 to 4; when shrinking, both ends meet and nothing is
    // written.
    std::fill(begin() + std::min(size_, size), begin() + size, T());
    size_ = size;
  }
  void reserve(uint32_t capacity) {
    if (capacity <= capacity_) return;
    // At least doubling keeps repeated `push_back` cheap: with room for 4, asking for 5 gives 8.
    capacity = std::max(capacity, capacity_ * 2);
    T* more = new T[capacity];
    // The copy must come before `far` is set, which overwrites the inline elements.
    std::copy(begin(), end(), more);
    if (isFar()) delete[] values_.far;
    values_.far = more;
    capacity_ = capacity;
  }

  uint32_t size() const { return size_; }
  T* begin() { return isFar() ? values_.far : values_.near; }
  T* end() { return begin() + size_; }
  const T* begin() const { return isFar() ? values_.far : values_.near; }
  const T* end() const { return begin() + size_; }

 private:
  bool isFar() const { return capacity_ > kNear; }
  void swap(SmallVector& other) noexcept {
    std::swap(values_, other.values_);
    std::swap(size_, other.size_);
    std::swap(capacity_, other.capacity_);
  }

  union Values {
    Values() : near{} {}
    T near[kNear];
    T* far;
  };
  Values values_;
  uint32_t size_ = 0;
  uint32_t capacity_ = kNear;
};

}  // namespace platform
