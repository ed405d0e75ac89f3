/*
 * Derives the wire layout of each message from its C++ type. Describe turns a type into a Shape by
 * overload resolution and goes through of() into items and members. Catalogue does so for the
 * whole list of message types, and messageShapes keeps the result.
 */
#include "tools/monkey/Shape.h"

#include <typeinfo>

#include "MessageTypes.h"
#include "platform/base/Trace.h"
#include "platform/net/CodecImpl.h"

namespace monkey {

using namespace platform;

namespace {

/// Each overload answers to one of `codec::Writer`. The pointers are null: they only carry the type.
struct Describe {
  template <class T>
  static Shape of() {
    return shape(static_cast<T*>(nullptr));
  }

  template <codec::Number T>
  static Shape shape(T*) {
    return {std::is_floating_point_v<T> ? Shape::Real : Shape::Integer, sizeof(codec::Wire<T>)};
  }
  static Shape shape(std::string*) { return {Shape::Text}; }
  template <class T>
  static Shape shape(std::vector<T>*) {
    return {Shape::List, 0, {of<T>()}};
  }
  // A map from int to string becomes a List whose one part is a Record of Integer and Text.
  template <class Key, class Value>
  static Shape shape(OrderedMap<Key, Value>*) {
    return {Shape::List, 0, {Shape{Shape::Record, 0, {of<Key>(), of<Value>()}}}};
  }
  // The pointer leaves no trace: the shape is that of what it points to.
  template <class T>
  static Shape shape(std::shared_ptr<T>*) {
    return of<T>();
  }
  // Stays a Record without parts, so its content does not appear in the shape.
  template <class T>
  static Shape shape(Local<T>*) {
    return {Shape::Record};
  }
  template <class Record>
    requires std::is_class_v<Record>
  static Shape shape(Record*) {
    // The index sequence visits the members in the order of their declaration, which is thus the
    // order of the parts.
    return []<size_t... member>(std::index_sequence<member...>) {
      return Shape{Shape::Record, 0, {of<boost::pfr::tuple_element_t<member, Record>>()...}};
    }(std::make_index_sequence<boost::pfr::tuple_size_v<Record>>());
  }
};

template <class... Messages>
struct Catalogue {
  Catalogue() {
    for (const auto enter : {&Catalogue::add<Messages>...}) (this->*enter)();
  }

  template <class Message>
  void add() {
    // Types without an id, or with none above zero, are left out. Of two with the same id,
    // try_emplace keeps the first.
    if constexpr (requires { Message::id; })
      if (Message::id > 0)
        shapes.try_emplace(Message::id, readableName(typeid(Message).name()), Describe::of<Message>());
  }

  std::map<int, MessageShape> shapes;
};

}  // namespace

const std::map<int, MessageShape>& messageShapes() {
  static const AllMessages<Catalogue> catalogue;
  return catalogue.shapes;
}

}  // namespace monkey
