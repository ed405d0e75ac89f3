#pragma once
#include <string>
#include <string_view>

namespace platform {

/// Turns a plain struct into the bytes of a message and back. The members in their order are the wire format,
/// docs/protocol.md describes it.
///
/// The implementation is in CodecImpl.h. It is heavy to compile, so one .cpp instantiates it for each
/// message, `template struct platform::Codec<app::Login>;`, and everybody else includes this header alone.
template <class Message>
struct Codec {
  static std::string write(const Message& message);

  /// Bytes left over are ignored. What is missing keeps the default of its member.
  static Message read(std::string_view payload);
};

/// A member of a message struct that is not serialised.
template <class T>
struct Local {
  Local(T value = {}) : value(value) {}
  operator T&() { return value; }
  operator const T&() const { return value; }

  T value;
};

}  // namespace platform
