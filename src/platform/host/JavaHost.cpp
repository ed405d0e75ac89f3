/*
 * Carries calls from the client to static methods of a Java activity, and reports from Java back
 * to the client. `connect` installs a `JavaHost` as the host's answer. Each call then converts its
 * arguments, builds the matching JNI signature, looks the method up and invokes it. Reports come
 * in as byte arrays and are copied into the host's queue.
 */
#include <jni.h>

#include <vector>

#include "platform/base/Log.h"
#include "platform/host/Host.h"

/// The host on a phone: an activity on the Java machine that also loaded this client. The natives of the
/// class platform.Client in host/ are at the end.
namespace platform {

/// Frees all that one call made on the Java side.
class JavaFrame {
 public:
  // Without a frame, local references made in native code would pile up until control returns to
  // Java.
  explicit JavaFrame(JNIEnv& java) : java_(java) { java_.PushLocalFrame(16); }
  ~JavaFrame() { java_.PopLocalFrame(nullptr); }

 private:
  JNIEnv& java_;
};

// Goes through a byte array because `NewStringUTF` expects Java's modified UTF-8, which differs
// for characters beyond U+FFFF. The references made here are left to the caller's `JavaFrame`.
static jstring toJava(JNIEnv& java, const std::string& text) {
  const auto size = static_cast<jsize>(text.size());
  jbyteArray bytes = java.NewByteArray(size);
  java.SetByteArrayRegion(bytes, 0, size, reinterpret_cast<const jbyte*>(text.data()));
  jclass strings = java.FindClass("java/lang/String");
  jmethodID decode = java.GetMethodID(strings, "<init>", "([BLjava/lang/String;)V");
  return static_cast<jstring>(java.NewObject(strings, decode, bytes, java.NewStringUTF("UTF-8")));
}

static std::string fromJava(JNIEnv& java, jbyteArray bytes) {
  std::string text(java.GetArrayLength(bytes), '\0');
  java.GetByteArrayRegion(bytes, 0, static_cast<jsize>(text.size()), reinterpret_cast<jbyte*>(text.data()));
  return text;
}

/// Turns the arguments into Java values and spells the signature that they make.
struct JavaArguments {
  JNIEnv& java;
  std::string signature = "(";
  std::vector<jvalue> values = {};

  void operator()(int number) { add("I", {.i = number}); }
  void operator()(bool flag) { add("Z", {.z = flag}); }
  void operator()(const std::string& text) { add("Ljava/lang/String;", {.l = toJava(java, text)}); }
  // Type and value are added together, so the signature always fits the list. A number and a text
  // give "(ILjava/lang/String;", and `call` appends the return type.
  void add(const char* type, jvalue value) {
    signature += type;
    values.push_back(value);
  }
};

class JavaHost {
 public:
  // The class reference passed in ends with the native call that brought it, so a global one is
  // kept. The machine is stored rather than the `JNIEnv`, which is valid on its own thread only.
  JavaHost(JNIEnv& java, jclass activity) : activity_(static_cast<jclass>(java.NewGlobalRef(activity))) {
    java.GetJavaVM(&machine_);
  }

  int operator()(std::string_view method, Host::Arguments arguments, Host::Result result) const {
    JNIEnv* java = nullptr;
    // Leaves `java` null on a thread that is not attached to the machine.
    machine_->GetEnv(reinterpret_cast<void**>(&java), JNI_VERSION_1_6);
    if (!java) {
      print("The host can be called only on a thread that Java knows.");
      return 0;
    }
    const JavaFrame frame(*java);
    const int answer = call(*java, std::string(method), arguments, result);
    // A pending exception has to be cleared before other JNI calls, and the answer means nothing
    // then. A method that was not found ends here too, since the failed lookup throws.
    if (!java->ExceptionCheck()) return answer;
    java->ExceptionDescribe();
    java->ExceptionClear();
    return 0;
  }

 private:
  int call(JNIEnv& java, const std::string& name, Host::Arguments arguments, Host::Result result) const {
    JavaArguments given{java};
    for (const auto& argument : arguments) std::visit(given, argument);
    // The return type is part of the lookup, so a method returning int is not found when nothing
    // is asked for.
    given.signature += result == Host::Result::Number ? ")I" : ")V";
    jmethodID method = java.GetStaticMethodID(activity_, name.c_str(), given.signature.c_str());
    if (!method) return 0;
    if (result == Host::Result::Number)
      return java.CallStaticIntMethodA(activity_, method, given.values.data());
    java.CallStaticVoidMethodA(activity_, method, given.values.data());
    return 0;
  }

  JavaVM* machine_ = nullptr;
  jclass activity_;  ///< for the life of the process
};

}  // namespace platform

extern "C" JNIEXPORT void JNICALL Java_platform_Client_connect(JNIEnv* java, jclass, jclass activity) {
  platform::host.connect(platform::JavaHost(*java, activity));
}

extern "C" JNIEXPORT void JNICALL Java_platform_Client_deliver(JNIEnv* java, jclass, jbyteArray callback,
                                                               jbyteArray text) {
  // Both texts are copied before they are queued, because the arrays are valid only during this
  // call.
  platform::host.report(platform::fromJava(*java, callback), platform::fromJava(*java, text));
}
