/*
 * Checks how pictures are loaded, kept, given back and refused, with PNG files written into a
 * folder of the test's own. The files are found by bare name because that folder is searched
 * first. Most tests draw single frames and ask the window whether it is outdated or held back,
 * which shows the states between asking for a picture and having it.
 */
#include "platform/render/Texture.h"

#include <filesystem>
#include <fstream>

#include "platform/base/Concat.h"
#include "platform/base/Faults.h"
#include "platform/files/Disk.h"
#include "platform/files/Files.h"
#include "platform/render/Pixels.h"
#include "platform/widgets/Image.h"
#include "tests/support/ScreenTest.h"
#include "tools/OwnFolder.h"

using namespace platform;

namespace {

constexpr int kSide = 1024;

class TextureTest : public ScreenTest {
 protected:
  TextureTest() { files.searchFirst(folder / ""); }
  ~TextureTest() override { textures.clear(); }  // their files go with the folder

  // Each picture takes 1024 * 1024 * 4 bytes, 4 MiB, once it is unpacked. Returns the name alone,
  // as load() expects it.
  std::string whitePicture(int number) {
    const std::string name = concat("white", number, ".png");
    savePng({kSide, kSide, std::vector<uint8_t>(kSide * kSide * 4, 255)}, folder / name);
    return name;
  }

  const OwnFolder folder;
};

}  // namespace

TEST_F(TextureTest, OfThePicturesThatNobodyShowsOnlyTheLastUsedStay) {
  constexpr int kFitting = Textures::kMostUnusedBytes / (kSide * kSide * 4);
  Textures cache;
  const std::string shownFile = whitePicture(0);
  const auto shown = cache.load(shownFile);
  std::vector<std::weak_ptr<Texture>> unused;
  // The weak pointers let the test watch the pictures without keeping them. Picture 1 is at index
  // 0 and must be the one to go.
  for (int i = 1; i <= kFitting + 2; ++i) unused.push_back(cache.load(whitePicture(i)));
  EXPECT_TRUE(unused[0].expired());
  EXPECT_FALSE(unused[1].expired());
  EXPECT_EQ(cache.load(shownFile), shown);
}

TEST_F(TextureTest, FramesFollowUntilALargePictureIsThere) {
  stage.scene().add<Image>(whitePicture(10)).center();
  driver.window().draw();
  EXPECT_TRUE(driver.window().outdated());
  const Pixels screen = driver.capture();
  EXPECT_FALSE(driver.window().outdated());
  // The centred picture reaches 512 pixels up and down, so both rows lie within it. The index is
  // the red of a row's first pixel.
  for (const int row : {screen.height / 2 - 500, screen.height / 2 + 500})
    EXPECT_EQ(screen.rgba[size_t(row) * screen.width * 4], 255);
}

TEST_F(TextureTest, AFrameWithoutItsBackdropIsHeldBackButNotForEver) {
  const std::string file = whitePicture(11);
  stage.scene().add<Image>(file).center();
  driver.window().draw();
  EXPECT_TRUE(driver.window().isHeldBack());
  while (driver.window().outdated()) driver.window().draw();
  EXPECT_FALSE(driver.window().isHeldBack());

  for (int frame = 0; frame < 15; ++frame) {
    // Takes the picture away again before each frame, so that it is missing every time and only
    // the limit on holding back can let a frame through.
    textures.load(file)->setWanted(false);
    driver.window().draw();
  }
  EXPECT_TRUE(driver.window().outdated());
  EXPECT_FALSE(driver.window().isHeldBack());
}

TEST_F(TextureTest, APictureThatGaveItsMemoryBackReturnsWhenItIsDrawn) {
  const std::string file = whitePicture(30);
  stage.scene().add<Image>(file).center();
  const Pixels before = driver.capture();
  textures.load(file)->setWanted(false);
  EXPECT_TRUE(driver.capture().rgba == before.rgba);
}

TEST_F(TextureTest, ABrokenPictureIsReportedAndNotWaitedFor) {
  // A PNG starts with 8 bytes of signature and a header part of 25.
  constexpr size_t kHeaderEnd = 33;
  const std::string whole = readFile(folder / whitePicture(20)).value();
  std::string endless = whole;
  // The length is given because the text holds zero bytes. The part claims 0x01000000 bytes, about
  // 16 million.
  endless.insert(kHeaderEnd,
                 "\x01\x00\x00\x00"
                 "bKGD",
                 8);  // a part that is longer than the file
  for (const std::string& content : {whole.substr(0, 100), endless}) {
    const std::string file = concat("broken", content.size(), ".png");
    writeFile(folder / file, content);
    stage.scene().add<Image>(file).center();
    do driver.window().draw();
    while (driver.window().outdated());
    EXPECT_FALSE(driver.window().isHeldBack()) << "no other frame follows";
    EXPECT_EQ(takeFaults().size(), 1u);
  }
}

TEST_F(TextureTest, APictureThatClaimsAnAbsurdSizeIsBroken) {
  const std::string file = whitePicture(21);
  // Width and height follow 8 bytes of signature and 8 of the part's length and type. Both become
  // 983040, which would take almost 4 TB of pixels. The temporary stream closes here, so the file
  // is complete before it is loaded.
  std::fstream(folder / file).seekp(16).write("\x00\x0f\x00\x00\x00\x0f\x00\x00", 8);  // width and height
  EXPECT_EQ(textures.load(file), nullptr);
  EXPECT_TRUE(readPixels(folder / file).rgba.empty());
  EXPECT_EQ(takeFaults(), std::vector<std::string>{"The picture \"" + file + "\" is broken"});
}
