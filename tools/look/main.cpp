/// Plays the client without a display, from the command line or step by step.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <iostream>
#include <string>
#include <string_view>
#include <vector>

#include "app/Battle/Shared/BoardGeometry.h"
#include "platform/base/Faults.h"
#include "platform/base/Guard.h"
#include "platform/driver/Driver.h"
#include "platform/files/Files.h"
#include "platform/scene/Stage.h"
#include "platform/widgets/Layout.h"
#include "practice/Subject.h"
#include "tools/look/Screens.h"

using look::Screen;
using platform::Driver;
using platform::Vec2;
using practice::rest;
using practice::Words;

namespace {

// Some screen must be registered under this name: unlike one given with `--scene` it is not
// checked beforehand, and the lookup at the end of `run` would throw.
constexpr std::string_view kFirstScreen = "game";

// Set by `play` before a command can run. It points at a local of `play`, so it is good only until
// that returns.
Session* session = nullptr;

struct Command {
  std::string_view name;
  std::string_view use;
  void (*run)(Driver&, Words&);
};

std::string word(Words& words) {
  std::string text;
  words >> text;
  return text;
}

// Falls back to `otherwise` when the words have run out or the next is no number, so "cell x"
// means cell 0. A failed read also leaves the stream failed: in "drag 1 2 x 4" the fourth number
// is not read either, and both become 0.
double number(Words& words, double otherwise) {
  double value = otherwise;
  return words >> value ? value : otherwise;
}

/// "tap 360 800" means a point, "tap queding" a widget.
void tap(Driver& driver, Words& words) {
  const std::string first = word(words), second = word(words);
  // "tap 360" looks for a widget called 360, since one number makes no point.
  if (second.empty()) return driver.tap(first);
  driver.tap(Vec2{std::atof(first.c_str()), std::atof(second.c_str())});
}

void tapCell(Driver& driver, Words& words) {
  driver.tap(app::getUIPosByGrid(int(number(words, 0))));
}

void hold(Driver& driver, Words& words) {
  // Taken before the call, since C++ leaves open in which order arguments are evaluated, and the
  // name must leave the stream before the number.
  const std::string widget = word(words);
  driver.hold(widget, number(words, 1));
}

void drag(Driver& driver, Words& words) {
  // Braces evaluate from left to right, so x is read before y; the arguments of a call would not
  // promise that.
  const Vec2 from{number(words, 0), number(words, 0)};
  const Vec2 to{number(words, 0), number(words, 0)};
  driver.drag(from, to, number(words, 0.3));
}

void type(Driver& driver, Words& words) {
  const std::string field = word(words);
  driver.type(field, rest(words));
}

void waitFor(Driver& driver, Words& words) {
  const std::string widget = word(words);
  if (!driver.waitFor(widget, number(words, 10))) driver.text(widget);  // fails and says why
}

void shoot(Driver& driver, Words& words) {
  driver.screenshot(rest(words));
}

void show(Driver&, Words& words) {
  auto& layout = platform::stage.replaceScene<platform::Scene>().add<platform::Layout>(rest(words));
  layout.center();
}

void order(Driver&, Words& words) {
  std::cout << session->order(rest(words)) << '\n';
}

// The text of `use` before its first double space does more than help: `example` takes it for the
// words the command needs. A row with just the name there, like "list", may be called alone.
const Command kCommands[] = {
    {"show", "show ui/tishi2UI.json     a layout file alone on the screen", show},
    {"wait", "wait 2                    let two seconds pass",
     [](Driver& d, Words& w) { d.wait(number(w, 1)); }},
    {"waitfor", "waitfor queding 10        until a widget can be seen, ten seconds at most", waitFor},
    {"tap", "tap queding | tap 360 800 a widget, or a point counted from the lower left", tap},
    {"cell", "cell 12                   a cell of the board, counted from 0 at the upper left", tapCell},
    {"hold", "hold queding 1            keep the finger on it for a second", hold},
    {"drag", "drag 360 400 360 900 0.3  from one point to another", drag},
    {"type", "type zhanghao linhai      tap a field and type", type},
    {"key", "key Back                  Back, Return, Backspace, Space, A",
     [](Driver& d, Words& w) { d.key(word(w)); }},
    {"list", "list                      every visible widget with a name",
     [](Driver& d, Words&) { std::cout << d.list(); }},
    {"texts", "texts                     all that can be read, from top to bottom",
     [](Driver& d, Words&) { std::cout << d.texts(); }},
    {"text", "text biaoti               what one widget says",
     [](Driver& d, Words& w) { std::cout << d.text(word(w)) << '\n'; }},
    {"order", "order gold 500            tell the practice server; 'order help' lists how", order},
    {"shot", "shot a.png                save a picture of the screen", shoot},
};

void help() {
  std::cout << "./look [--size 720x1600] [--scene NAME] 'COMMAND' 'COMMAND' ...\n"
               "Without commands they are read from the standard input, one a line.\n\n"
               "Widgets go by name; \"list/3/lingqu\" is the one in the third child of \"list\".\n\n";
  for (const Command& command : kCommands) std::cout << "  " << command.use << '\n';
  std::cout << "\nscenes:";
  for (const auto& [name, screen] : look::allScreens()) std::cout << ' ' << name;
  std::cout << '\n';
}

/// "tap queding" of a command that needs words; nothing of one that stands alone.
std::string_view example(const Command& command) {
  const std::string_view shown = command.use.substr(0, command.use.find("  "));
  return shown == command.name ? "" : shown;
}

/// Runs one command. Answers whether it succeeded.
bool obey(Driver& driver, const std::string& line) {
  Words words(line);
  const std::string name = word(words);
  // Empty lines and notes after `#` count as done, so a script may hold them without stopping
  // `obeyAll`.
  if (name.empty() || name[0] == '#') return true;
  if (name == "help") {
    help();
    return true;
  }
  for (const Command& command : kCommands) {
    if (command.name != name) continue;
    // Catches the shell splitting `./look tap queding` into two arguments: "tap" arrives alone and
    // is refused with its example. A default can still stand in for a later word, as in "hold
    // queding", which holds for 1 second. `std::ws` skips trailing blanks, so "tap " is refused
    // too.
    if (const auto whole = example(command); !whole.empty() && (words >> std::ws).eof()) {
      std::cerr << "look: `" << name << "` lacks its words; together they are one argument: '" << whole
                << "'\n";
      return false;
    }
    command.run(driver, words);
    // The handlers return nothing; a command counts as failed when the driver holds a message
    // after it.
    const std::string failure = driver.takeFailure();
    if (!failure.empty()) std::cerr << "look: " << line << ": " << failure << '\n';
    return failure.empty();
  }
  std::cerr << "look: there is no command '" << name << "'; `./look help` lists them\n";
  return false;
}

/// Runs commands until one fails.
bool obeyAll(Driver& driver, const std::vector<std::string>& commands) {
  return std::ranges::all_of(commands, [&](const std::string& line) { return obey(driver, line); });
}

/// Runs the commands of the standard input, and goes on after one that fails.
bool obeyInput(Driver& driver) {
  bool fine = true;
  for (std::string line; std::getline(std::cin, line);) {
    // `obey` stands on the left so that it runs even when an earlier line failed; the other way
    // round, `&&` would skip it.
    fine = obey(driver, line) && fine;
    // A program that feeds commands through a pipe can read the answer to one before it sends the
    // next.
    std::cout.flush();
  }
  return fine;
}

/// Answers whether the client ran without a fault or an error. Their details are on the console already.
bool ranClean() {
  const size_t problems = platform::takeFaults().size() + platform::takeErrorCount();
  if (problems > 0) std::cerr << "look: the client reported " << problems << " problem(s), see above\n";
  return problems == 0;
}

// Order matters here: the session starts with the screen's account, orders and scene, then come
// the background, `open`, the screen's steps and last the user's commands. If a step fails, those
// commands are not run, nor is the standard input read.
bool play(const Screen& screen, Vec2 size, const std::vector<std::string>& commands) {
  // Never closed: at its end the graphics library forgets memory, which would pass for a leak of the client.
  static Driver& driver = *new Driver(size);
  Session game(driver, {.account = screen.account, .orders = screen.orders, .scene = screen.scene});
  session = &game;
  platform::files.searchLast("tools/look/");
  platform::stage.scene().add<platform::Layout>("groundUI.json").center();
  screen.open();
  const bool obeyed =
      obeyAll(driver, screen.steps) && (commands.empty() ? obeyInput(driver) : obeyAll(driver, commands));
  // `ranClean` comes first so that the client's problems are reported even after a failed command.
  return ranClean() && obeyed;
}

// Exit codes: 0 when the commands succeeded and the client reported no problem, 1 when not, 2 for
// a bad size or an unknown scene.
int run(int argc, char** argv) {
  Vec2 size{720, 1600};
  std::string_view name = kFirstScreen;
  std::vector<std::string> commands;
  for (int i = 1; i < argc; ++i) {
    const std::string_view argument = argv[i];
    const bool hasValue = i + 1 < argc;
    if (argument == "help" || argument == "--help") {
      help();
      return 0;
    }
    if (argument == "--size" && hasValue) {
      // Both numbers must be read: "720x" yields 1 instead of 2 and ends in the message.
      if (std::sscanf(argv[++i], "%lfx%lf", &size.x, &size.y) == 2 && size.x >= 1 && size.y >= 1) continue;
      std::cerr << "look: a size reads like 720x1280\n";
      return 2;
    }
    if (argument == "--scene" && hasValue) {
      name = argv[++i];
      if (look::allScreens().contains(name)) continue;
      std::cerr << "look: there is no scene '" << argv[i] << "'; `./look help` lists them\n";
      return 2;
    }
    commands.emplace_back(argument);
  }
  return play(look::allScreens().at(name), size, commands) ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
  try {
    return run(argc, argv);
  } catch (const std::exception& error) {
    std::cerr << "look: " << error.what() << '\n';
    return 1;
  }
}
