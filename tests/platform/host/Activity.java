import platform.Client;

/** An activity as small as can be: it answers the client's calls and tells what it heard. */
public final class Activity {
  public static int IsHasExitDlg() {
    return 7;
  }

  public static void setUserInfo(int server, int role, String name, boolean isCreate) throws InterruptedException {
    String heard = server + ":" + role + ":" + name + ":" + isCreate;
    Thread other = new Thread(() -> Client.report("onHeard", heard));
    other.start();
    other.join();
  }

  public static void setLevel(int level) {
    throw new IllegalStateException("no level " + level);
  }
}
