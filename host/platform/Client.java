package platform;

import java.nio.charset.StandardCharsets;

/**
 * The client as its Android activity sees it. The activity loads the client's library, names itself once
 * with {@link #connect} and reports what happens with {@link #report}.
 */
public final class Client {
  private Client() {}

  /** From now on the client calls the public static methods of this class by their names. */
  public static native void connect(Class<?> activity);

  /** May be called on any thread; the client takes it up on its own, in the order of the reports. */
  public static void report(String callback, String text) {
    deliver(callback.getBytes(StandardCharsets.UTF_8), text.getBytes(StandardCharsets.UTF_8));
  }

  /** Bytes, because the text that Java hands to native code is not UTF-8 beyond the basic plane. */
  private static native void deliver(byte[] callback, byte[] text);
}
