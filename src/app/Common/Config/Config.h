#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "app/Common/Config/Tables.h"
#include "platform/base/Subscription.h"

namespace app {

struct AchievementRow;
struct AnswerRow;
struct ArenaAwardRow;
struct ArmLiveupRow;
struct ArmRow;
struct AvatarRow;
struct BianjieRow;
struct BiaoqingRow;
struct BuffRow;
struct BuildingRow;
struct BuyTiliRow;
struct CapterRow;
struct ChengZhangRow;
struct ChouBoxRow;
struct ChuangjianRow;
struct ChushengRow;
struct DengmiRow;
struct DropRow;
struct DuihuaRow;
struct EquipExpRow;
struct EquipmentRow;
struct EquipmentStarAttrRow;
struct EquipPowerRow;
struct GradeRow;
struct GradeTqRow;
struct HaoganRow;
struct HechengRow;
struct HeroNameRow;
struct HeroRow;
struct HuizhangRow;
struct ImageRow;
struct ItemRow;
struct JiangliRow;
struct JiaoxueRow;
struct JiaZuTqRow;
struct JieSuoRow;
struct LayerRow;
struct MagicAttrRow;
struct MainRow;
struct MapRow;
struct MapStyleRow;
struct MapTrainRow;
struct MazeElementRow;
struct MazeMapRow;
struct MazeTaskStepRow;
struct ModelRow;
struct MonsterRow;
struct MuzhiRow;
struct NetLanguageRow;
struct PinzhiLevelRow;
struct QiandaoRow;
struct QuestionRow;
struct QuikyGuajiRow;
struct RoomXuanxiangRow;
struct RoundPanelRow;
struct SetRow;
struct ShendianRow;
struct ShopItemRow;
struct ShopNewRow;
struct ShouhuRow;
struct SkBuffRow;
struct SkillActionRow;
struct SkillJCRow;
struct SkillKu2Row;
struct SkillKuRow;
struct SkillRow;
struct SkillZuDuiRow;
struct SoundRow;
struct TaskRow;
struct TequanRow;
struct TianfuRow;
struct TiaojianRow;
struct TushuGuanRow;
struct UserNameRow;
struct XueMaiCTRow;
struct YindaoRow;
struct YongZheTqRow;
struct YuekaRow;
struct ZhenXingRow;
struct ZhuanJingRow;

/// The game data: loads the data sheets after the login and answers with their rows.
///
/// An accessor gives the first row with that id, or nothing. Its fields stand in the header of its group:
/// TextTables.h, ItemTables.h, MapTables.h, SkillTables.h, HeroTables.h or HubTables.h.
class Config {
 public:
  enum class Load { Success, Complete, Failed };
  /// Told of each loaded sheet (Success), of the end (Complete, without a name) or of the sheet that failed.
  using Report = std::function<void(Load result, const std::string& filename)>;

  /// Loads the four sheets that the player's data need, within this call. Reports only the end or a failure.
  /// It drops all tables, and ends a full load that still runs.
  void startParse(const Report& callfunc);
  /// Loads all sheets, one a tick, and moves the loading bar on by one step for each. It ends with the
  /// subscription.
  [[nodiscard]] Subscription startParseConfig(std::function<void(int steps)> setLoadingPer, Report callfunc);
  static const int maxIndex;  ///< the sheets of the full load
  /// Loads all sheets within this call, for a program that has no frames to keep. False when one is broken.
  bool parseAll();

  /// All rows of a table in the order of its sheet.
  template <class R>
  Rows<R> rows() const {
    return tables_.all<R>();
  }

  // Texts, pictures and sounds
  Row<ImageRow> getImage(int id) const;
  Rows<ImageRow> getImageAll() const;
  Row<NetLanguageRow> getNetLanguage(int id) const;
  /// The text of an id; the id itself as a number where there is none.
  std::string localize(int id) const;
  Row<SoundRow> getSound(int id) const;
  Row<DuihuaRow> getDuihua(int id) const;
  Row<HeroNameRow> getHeroName(int id) const;
  /// For sex 1 a man's name, for any other a woman's. Empty when the sheet has none.
  std::string randomHeroName(int sex) const;
  Row<UserNameRow> getUserName(int id) const;
  /// Any nickname; empty when the sheet has none.
  std::string randomSurname() const;
  /// The texts of the loading screen's hints.
  std::vector<int> getAllTipsID() const;
  Row<HuizhangRow> getHuizhuang(int id) const;
  std::vector<int> getAllHuizhang() const;  ///< badge ids, ascending
  Row<BiaoqingRow> getbiaoqing(int id) const;
  std::vector<int> getAllBiaoqing() const;  ///< ascending
  Row<MuzhiRow> getTheMuzhi(int id) const;
  Row<JiaoxueRow> getJiaoxue(int id) const;
  Rows<JiaoxueRow> getAllJiaoxueMulu() const;
  Row<YindaoRow> getYindaoConf(int step) const;
  Row<QuestionRow> getTheQuesetion(int id) const;
  Row<AnswerRow> getTheAnswer(int id) const;
  Row<DengmiRow> getDengmi(int id) const;

  // Items and equipment
  Row<ItemRow> getItem(int id) const;
  Row<EquipmentRow> getEquipment(int id) const;  ///< nothing: the item is no equipment
  Row<EquipPowerRow> getEquipPower(int quality) const;
  /// The power of an owned piece of equipment; 0 for anything else.
  int getEquipZhanli(int itemID, int equipLevel) const;
  template <class ItemInfo>
  int getEquipZhanli(const ItemInfo& itemInfo) const {
    return getEquipZhanli(itemInfo.itemID, itemInfo.equipLevel);
  }
  Row<MagicAttrRow> getMagicAttr(int id) const;
  Row<TianfuRow> getTianfuArr(int id) const;
  Row<ArenaAwardRow> getArenaAward(int rank) const;  ///< the bracket that holds the rank
  Row<ArenaAwardRow> getArenaAwardId(int id) const;
  Row<EquipExpRow> getTheEquipExp(int level) const;
  Row<HechengRow> getHecheng(int tier) const;
  Row<BianjieRow> getBianjie(int itemID) const;
  Row<BuffRow> getBuff(int id) const;
  Row<EquipmentStarAttrRow> getEquipmentStarAttr(int id) const;
  Row<DropRow> getDrop(int id) const;
  Row<TiaojianRow> getTiaojianConf(int id) const;
  Row<JiangliRow> getJiangli(int id) const;

  // Mazes
  Row<MazeElementRow> getMazeElement(int id) const;
  Row<MazeMapRow> getMazeMap(int id) const;
  Row<MapRow> getMapInfo(int id) const;
  std::vector<int> getMazeMapGuans(int chapter) const;  ///< its gates, in the order of the sheet
  Row<CapterRow> getMapCapter(int id) const;
  Row<LayerRow> getLayerConf(int id) const;
  Row<MapTrainRow> getMapTrainConf(int id) const;
  std::vector<int> getAllTrainMapIDs() const;
  Row<MapStyleRow> getMapStyle(int id) const;
  Row<ShendianRow> getTheShendian(int id) const;
  Row<RoundPanelRow> getRoundPanel(int id) const;
  Row<RoomXuanxiangRow> getRoomXuanxiangConf(int id) const;
  Row<MazeTaskStepRow> getMazeTaskStep(int id) const;

  // Skills and buffs
  Row<SkillRow> getSkill(int id) const;
  /// The skills above 300 of one kind of card (`jinengleixing`).
  std::vector<int> getSkillIDsByType(int category) const;
  Row<SkillJCRow> getSkillJC(int id) const;
  Row<SkillKuRow> getSkillKu(int rarity) const;
  Row<SkillKuRow> getTheSkill(int skillID) const;
  Row<SkillKu2Row> getSkillKu2(int armID) const;
  Row<ZhuanJingRow> getTheZhuanJing(int id) const;
  Row<SkBuffRow> getTheSkBuff(int id) const;
  Row<TushuGuanRow> getTushuGuangConf(int buffID) const;
  std::vector<int> getAllEffectIDs() const;
  Row<SkillActionRow> getTheSkillAction(int skillID) const;
  Row<SkillZuDuiRow> getSkillZuDui(int id) const;
  int getSkillZuDuiCount() const;
  Row<XueMaiCTRow> getXueMaiCT(int id) const;
  Row<ZhenXingRow> getZhenXing(int id) const;

  // Heroes, monsters and the family
  Row<ArmRow> getArmConf(int id) const;
  Row<ArmLiveupRow> getArmLiveup(int star) const;
  Row<HeroRow> getHero(int id) const;
  Row<ChuangjianRow> getChuangjianConf(int id) const;
  Row<PinzhiLevelRow> getPinzhiLevelConf(int quality) const;
  Row<ChengZhangRow> getChengZhangConf(int id) const;
  int getChengZhangIDByPoint(double value) const;     ///< the grade of growth points
  int getChengZhangIDByAddPoint(double value) const;  ///< the grade of a bonus by star
  Row<AvatarRow> getAvatar(int id) const;
  int randomAvatarIDsByType(int type) const;  ///< 0 when there is none
  Row<ModelRow> getModel(int id) const;
  Row<MonsterRow> getMonster(int id) const;
  std::vector<int> getAllCommonMonsterID() const;
  std::vector<int> getAllJingyingMonsterID() const;
  std::vector<int> getAllBossMonsterID() const;
  std::vector<int> getAllMonsterID() const;
  Row<HaoganRow> getHaoganTiaojian(int spouseID) const;
  Row<ChushengRow> getChusheng(int id) const;
  Row<MainRow> getMain(int level) const;
  int getFamilyMaxLev() const;
  Row<ShouhuRow> getShouhuConf(int level) const;
  int getShouhuMaxLev() const;

  // The hub
  Row<TaskRow> getTheTask(int id) const;
  Row<GradeRow> getTheGrade(int chest) const;
  Row<GradeTqRow> getTheGradeTq(int level) const;
  int getTheGradeCount() const;
  Row<AchievementRow> getAchievementConf(int id) const;
  Row<TequanRow> getTheTequan(int id) const;
  Row<YongZheTqRow> getTheYongZheTq(int day) const;
  Row<JiaZuTqRow> getTheJiaZuTq(int day) const;
  Row<YuekaRow> getYuekaConf(int id) const;
  Row<QiandaoRow> getTheQiandao(int day) const;
  int getQiandaoMaxDay() const;
  Row<JieSuoRow> getTheJiesuo(int id) const;
  Row<ShopNewRow> getShopNew(int id) const;
  Row<ShopItemRow> getShopItemConf(int id) const;
  Row<ChouBoxRow> getChouBoxConf(int id) const;
  Row<BuyTiliRow> getBuyTili(int purchase) const;
  int getBuyTiliMaxNum() const;
  Row<QuikyGuajiRow> getQuikyGuajiConf(int id) const;
  Row<BuildingRow> getBuildingInfo(int id) const;
  Row<SetRow> getSet(int id) const;

  /// The pieces between the delimiters, empty ones too; none for an empty text.
  static Texts splitString(std::string_view input, std::string_view delimiter);

 private:
  struct FullLoad;
  bool parse(const class Sheet& sheet);
  void parseNext(FullLoad& load);

  Tables tables_;
  std::shared_ptr<FullLoad> load_;
};

extern Config config;

}  // namespace app
