#include <dlfcn.h>
#include <gtest/gtest.h>
#include <jni.h>
#include <unistd.h>

#include "platform/base/Timers.h"
#include "platform/host/Host.h"

using namespace platform;

extern "C" void Java_platform_Client_connect(JNIEnv*, jclass, jclass);
extern "C" void Java_platform_Client_deliver(JNIEnv*, jclass, jbyteArray, jbyteArray);

/// Starts a Java machine in this process, as a phone does around its client. There can be only one.
static JNIEnv* startJava() {
  const auto create = reinterpret_cast<decltype(&JNI_CreateJavaVM)>(
      dlsym(dlopen(JAVA_MACHINE, RTLD_NOW | RTLD_GLOBAL), "JNI_CreateJavaVM"));
  char classes[] = "-Djava.class.path=" HOST_CLASSES;
  char smallHeap[] = "-Xmx64m";
  JavaVMOption options[] = {{classes, nullptr}, {smallHeap, nullptr}};
  JavaVMInitArgs arguments{JNI_VERSION_1_6, 2, options, JNI_FALSE};
  JavaVM* machine = nullptr;
  JNIEnv* java = nullptr;
  create(&machine, reinterpret_cast<void**>(&java), &arguments);
  return java;
}

static void talkToAnActivity() {
  EXPECT_FALSE(host.present());
  EXPECT_EQ(host.ask("IsHasExitDlg"), 0) << "without a host the answer is 0";

  JNIEnv* java = startJava();
  ASSERT_NE(java, nullptr);
  jclass client = java->FindClass("platform/Client");
  jclass activity = java->FindClass("Activity");
  ASSERT_TRUE(client && activity);
  // On a phone Java finds the two by their names in the library that the activity loads.
  char connect[] = "connect", ofClass[] = "(Ljava/lang/Class;)V", deliver[] = "deliver",
       ofTexts[] = "([B[B)V";
  const JNINativeMethod natives[] = {
      {connect, ofClass, reinterpret_cast<void*>(Java_platform_Client_connect)},
      {deliver, ofTexts, reinterpret_cast<void*>(Java_platform_Client_deliver)}};
  java->RegisterNatives(client, natives, 2);
  java->CallStaticVoidMethod(client, java->GetStaticMethodID(client, connect, ofClass), activity);

  EXPECT_TRUE(host.present());
  EXPECT_EQ(host.ask("IsHasExitDlg"), 7);

  std::string heard;
  auto listening = host.on("onHeard", [&](const std::string& text) { heard = text; });
  host.call("setUserInfo", {1, 4711, "林海😀", true});
  EXPECT_EQ(heard, "") << "it must wait for the next frame";
  timers.advance(0);
  EXPECT_EQ(heard, "1:4711:林海😀:true");

  host.call("setLevel", {3});     // throws over there
  host.call("noSuchMethod", {});  // is not there
  EXPECT_EQ(host.ask("IsHasExitDlg"), 7) << "the host's faults must not spoil later calls";
}

TEST(HostTest, CallsAndCallbacksReachAJavaActivityAndBack) {
  // In a process of its own, because a Java machine never quite leaves the one that it started in.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  EXPECT_EXIT((talkToAnActivity(), _exit(HasFailure())), testing::ExitedWithCode(0), "");
}
