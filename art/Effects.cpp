#include <algorithm>
#include <fstream>
#include <iterator>
#include <memory>
#include <set>
#include <sstream>

#include "art/Atlas.h"
#include "art/Jobs.h"
#include "art/Motifs.h"
#include "platform/files/Json.h"

namespace art {

namespace {

/// What an effect is, which decides what its animations look like.
enum class Kind {
  Thing,    ///< stands there; its animations move it
  Flash,    ///< appears with a flash and is gone
  Shine,    ///< a light that turns behind something
  Banner,   ///< words on a ribbon, others for each animation
  Shout,    ///< the same without the ribbon
  Icon,     ///< a small badge, another one for each animation
  Curtain,  ///< covers the whole screen
  Cover,    ///< the wall over a cell
};

struct Design {
  std::string_view file;   ///< the end of the path
  std::string_view motif;  ///< empty: the one of the file's name
  Kind kind;
  int size;
  bool stands = false;  ///< on its origin, not around it
};

/// The first row whose text ends a path holds; folders stand last.
constexpr Design kDesigns[] = {
    {"effect/xinshouzhiyin", "finger", Kind::Thing, 96},
    {"effect/tanhao", "badge", Kind::Thing, 40},
    {"effect/tanhao_xiao", "badge", Kind::Thing, 32},
    {"effect/fangjiantishi", "", Kind::Banner, 60},
    {"effect/kadui", "cardback", Kind::Thing, 130},
    {"effect/shanguang", "spark", Kind::Flash, 90},
    {"effect/gushibiaoji", "记", Kind::Thing, 44},
    {"effect/anniuzu", "arrow", Kind::Thing, 48},
    {"effect/jiazai_deng", "", Kind::Thing, 56, true},
    {"effect/jiazai_bianfu", "", Kind::Thing, 60, true},
    {"effect/jiazai_baoxiang", "", Kind::Thing, 56, true},
    {"effect/jiazai_shilaimu", "", Kind::Thing, 56, true},
    {"effect/huifu", "heart", Kind::Flash, 84},
    {"effect/guanqiabaoxiang", "", Kind::Thing, 84},
    {"effect/buffchuxian", "spark", Kind::Flash, 60},
    {"effect/qianghouguaiwu", "onlyeyes", Kind::Thing, 190},
    {"effect/gongjijiaobiao", "crossed", Kind::Thing, 44},
    {"effect/jingjijieguo", "", Kind::Banner, 110},
    {"effect/anniuliuguang", "ray", Kind::Shine, 170},
    {"effect/mubei", "grave", Kind::Thing, 200},
    {"effect/wadi", "chip", Kind::Flash, 70},
    {"effect/guajibaoxiang", "", Kind::Thing, 110},
    {"effect/wanchengbaoxiang", "", Kind::Flash, 180},
    {"effect/bossdengchang", "", Kind::Banner, 120},
    {"effect/jiaoxiabiaoji", "ringline", Kind::Icon, 34, true},
    {"effect/chujianbiaoji", "sword", Kind::Thing, 54},
    {"effect/yaoshibiaoji", "key", Kind::Thing, 50},
    {"effect/jiangliguang", "ray", Kind::Shine, 260},
    {"effect/chuangjue", "ray", Kind::Shine, 420},
    {"effect/mijidoudong", "book", Kind::Thing, 54},
    {"effect/xuexijineng", "ray", Kind::Shine, 240},
    {"effect/yingxiongshengji", "", Kind::Banner, 80},
    {"effect/jingyantiao", "exp", Kind::Flash, 60},
    {"effect/nadaoyaoshi", "key", Kind::Flash, 100},
    {"effect/binsijinggao", "heart", Kind::Thing, 60},
    {"effect/huihehengfu", "", Kind::Banner, 110},
    {"effect/xunlianbiaoji", "", Kind::Icon, 96},
    {"effect/xunlianjieguo", "", Kind::Banner, 110},
    {"effect/gongjicao", "spark", Kind::Flash, 70},
    {"effect/qianghoujingbao", "badge", Kind::Flash, 70},
    {"effect/xingdongbiaoji", "arrow", Kind::Thing, 40},
    {"effect/dianjijixu", "", Kind::Shout, 34},
    {"effect/zhuanchang", "", Kind::Curtain, 64},
    {"effect/suodibiaoji", "lock", Kind::Thing, 60},
    {"effect/yanchen", "smoke", Kind::Flash, 110},
    {"effect/xuanzhonglan", "frame", Kind::Thing, 124},
    {"effect/jifenbaoxiangguang", "ray", Kind::Shine, 120},
    {"effect/xilianshan", "spark", Kind::Flash, 200},
    {"effect/guanqiabiaoji", "flag", Kind::Thing, 76},
    {"effect/jixuzhizhen", "arrow", Kind::Thing, 36},
    {"effect/jiesuanhengfu", "", Kind::Banner, 90},
    {"effect/shouhushengji", "shield", Kind::Flash, 120},
    {"effect/yituqipao", "bubble", Kind::Thing, 62},
    {"effect/yitu", "", Kind::Icon, 32},
    {"effect/jinbidiaoluo", "coins", Kind::Flash, 70},
    {"effect/guaiwujingbao", "target", Kind::Flash, 110},
    {"effect/quanpingjingbao", "target", Kind::Flash, 420},
    {"effect/baoxiangjishu", "", Kind::Icon, 44},
    {"effect/nengliangqiu", "energy", Kind::Thing, 46},
    {"effect/nengliangshan", "energy", Kind::Flash, 60},
    {"effect/gongjijieguo", "", Kind::Shout, 44},
    {"effect/fankapai", "cardback", Kind::Thing, 190},
    {"effect/hechengkapai", "cardback", Kind::Flash, 170},
    {"effect/hechengguang", "ray", Kind::Shine, 260},
    {"effect/duanzaochui", "锤", Kind::Flash, 170},
    {"effect/duanzaojieguo", "", Kind::Banner, 90},
    {"effect/zhuangbeihecheng", "armor", Kind::Flash, 150},
    {"effect/zhuangbeijuexing", "ray", Kind::Shine, 300},
    {"effect/jiazushengji", "", Kind::Banner, 100},
    {"effect/xunbaokaishi", "ray", Kind::Shine, 420},
    {"effect/ruodianbiaoji", "target", Kind::Thing, 60},
    {"effect/zhiyeshengxing", "star", Kind::Flash, 130},
    {"effect/zhuanka", "cardback", Kind::Thing, 190},
    {"effect/kedianjinggao", "badge", Kind::Thing, 30},
    {"effect/daojishikaishi", "", Kind::Banner, 90},
    {"effect/putonggongji", "ringline", Kind::Flash, 110},
    {"effect/diuqimoshi", "frame", Kind::Thing, 120},
    {"effect/dimianzhadan", "blast", Kind::Flash, 130},
    {"effect/chaiqiang", "chip", Kind::Flash, 90},
    {"effect/baozha", "blast", Kind::Flash, 130},
    {"effect/menshan", "spark", Kind::Flash, 130},
    {"effect/xuemaihudun", "shield", Kind::Flash, 100},
    {"effect/touzi", "dice", Kind::Thing, 70},
    {"effect/jiazushi", "", Kind::Banner, 90},
    {"effect/baoxiangbaofa", "spark", Kind::Flash, 150},
    {"effect/lixi_1", "star", Kind::Flash, 120},
    {"effect/lixi_2", "star", Kind::Flash, 120},
    {"effect/xuemaisuipian", "drop", Kind::Flash, 90},
    {"effect/chimogu", "", Kind::Icon, 150},
    {"effect/weishilaimu", "", Kind::Thing, 140},
    {"effect/yingdizuomeng", "", Kind::Banner, 80},
    {"effect/houzikailong", "", Kind::Banner, 80},
    {"effect/yazhi", "", Kind::Shout, 44},
    {"effect/yingxiong_qian", "ray", Kind::Flash, 300},
    {"effect/yingxiong_hou", "ray", Kind::Flash, 360},
    {"effect/zhadanqiang", "bomb", Kind::Thing, 104},
    {"effect/hudunzhao", "shield", Kind::Thing, 200},
    {"effect/hudunhuifu", "shield", Kind::Flash, 120},
    {"effect/zhuwangqiang", "web", Kind::Thing, 112},
    {"effect/hudunchixu", "shield", Kind::Thing, 120},
    {"effect/jinenghengfu", "ribbon", Kind::Flash, 90},
    {"effect/shifajineng", "ray", Kind::Flash, 170},
    {"effect/jizhong", "blast", Kind::Flash, 90},
    {"effect/quanping_huo", "fire", Kind::Flash, 420},
    {"effect/quanping_guang", "guang", Kind::Flash, 420},
    {"effect/quanping_tu", "rock", Kind::Flash, 420},
    {"effect/quanping_jianguang", "crossed", Kind::Flash, 420},
    {"effect/touqu", "coins", Kind::Flash, 70},
    {"effect/duqiang", "poison", Kind::Thing, 100},
    {"effect/jineng_daji", "锤", Kind::Flash, 96},
    {"effect/jineng_chuanci", "匕", Kind::Flash, 96},
    {"effect/jineng_pikan", "剑", Kind::Flash, 96},
    {"effect/jineng_huo", "fire", Kind::Flash, 96},
    {"effect/jineng_shui", "water", Kind::Flash, 96},
    {"effect/jineng_tu", "rock", Kind::Flash, 96},
    {"effect/jineng_feng", "wind", Kind::Flash, 96},
    {"effect/jineng_an", "an", Kind::Flash, 96},
    {"effect/jineng_guang", "guang", Kind::Flash, 96},
    {"effect/jineng_huifu", "heart", Kind::Flash, 96},
    {"effect/jineng_hudun", "shield", Kind::Flash, 96},
    {"effect/jineng_zengyi", "star", Kind::Flash, 96},
    {"skill/zhongji", "blast", Kind::Flash, 110},
    {"skill/wulijizhong", "blast", Kind::Flash, 100},
    {"skill/baozha", "blast", Kind::Flash, 130},
    {"skill/longxi", "fire", Kind::Flash, 130},
    {"skill/fashujizhong", "guang", Kind::Flash, 100},
    {"skill/bianshen", "smoke", Kind::Flash, 130},
    {"skill/hujia", "shield", Kind::Flash, 100},
    {"skill/jianyi", "drop", Kind::Flash, 90},
    {"skill/zhaohuan", "zhaohuanzhen", Kind::Flash, 120},
    {"buff/ranshao", "fire", Kind::Flash, 84},
    {"buff/liuxue", "drop", Kind::Flash, 80},
    {"buff/jianyi", "drop", Kind::Flash, 80},
    {"terrain/shiban", "", Kind::Thing, 112},
    {"terrain/shimen", "", Kind::Thing, 112},
    {"terrain/wenhao", "", Kind::Thing, 104},
    {"terrain/tiwenzhe", "", Kind::Thing, 110},
    {"terrain/yinghuo", "", Kind::Thing, 110},
    {"terrain/yaoshui", "", Kind::Thing, 106},
    {"terrain/zhaohuanzhen", "", Kind::Thing, 110},
    {"terrain/fuwen", "", Kind::Thing, 84},
    {"terrain/yinji", "", Kind::Thing, 84},
    {"terrain/longlin", "", Kind::Thing, 84},
    {"terrain/shengdun", "", Kind::Thing, 84},
    {"terrain/guoguanjiangli", "", Kind::Thing, 100},
    {"terrain/mogu", "", Kind::Icon, 92, true},
    {"terrain/zhuanpanjiang", "", Kind::Icon, 70, true},
    {"terrain/baoxiang_da", "", Kind::Thing, 150, true},
    {"terrain/", "", Kind::Thing, 104, true},
    {"monster/", "", Kind::Thing, 118, true},
    {"soil/", "", Kind::Cover, 122},
    {"", "", Kind::Flash, 100},
};

/// What an animation says, on a ribbon or on a badge. "effect/" stands for all animations of one effect,
/// "effect/animation" for one; any other row for whatever begins like it.
constexpr struct {
  std::string_view animation, words, color = "gold";
} kWords[] = {
    {"jiesuanhengfu/", "冒险结算"},
    {"yingxiongshengji/", "升级！"},
    {"bossdengchang/", "首领登场", "red"},
    {"daojishikaishi/", "开始！"},
    {"jiazushengji/", "家族升级"},
    {"jiazushi/", "家族的历史"},
    {"dianjijixu/", "点击屏幕继续", "cream"},
    {"yazhi/", "压制！", "violet"},
    {"fangjiantishi/yazhi", "练习压制"},
    {"fangjiantishi/hudun", "练习护盾"},
    {"fangjiantishi/baojing", "练习警戒"},
    {"fangjiantishi/ruodian", "练习弱点"},
    {"fangjiantishi/lianji", "练习连击"},
    {"fangjiantishi/baoji", "练习暴击"},
    {"fangjiantishi/guaiwu", "以怪物为目标"},
    {"fangjiantishi/mogu", "蘑菇"},
    {"zhaochukou", "找到出口"},
    {"dashoulin", "打败首领"},
    {"jibaiguaiwu", "击败怪物"},
    {"kaibaoxiang", "打开宝箱"},
    {"ziji", "以自己为目标"},
    {"quanping", "以全场为目标"},
    {"likai", "离开房间"},
    {"gaoshipai", "查看告示牌"},
    {"hushui", "湖水"},
    {"yaoshui", "药水"},
    {"baoxiang", "宝箱"},
    {"chouqu", "抽取卡牌"},
    {"bianji", "编辑卡组"},
    {"shanbi", "闪避", "sky"},
    {"baojidikang", "抵抗", "sky"},
    {"weimingzhong", "未命中", "steel"},
    {"mianyi", "免疫", "cream"},
    {"beikezhi", "弱点！", "fire"},
    {"kezhi", "克制", "fire"},
    {"chenggong", "成功"},
    {"shibai", "失败", "steel"},
    {"difang", "敌方回合", "red"},
    {"wofang", "我方回合", "leaf"},
    {"qianghua", "强化成功"},
    {"xishou", "吸收完成"},
    {"meimeng", "美梦"},
    {"chongpei", "充沛"},
    {"wumeng", "无梦", "steel"},
    {"emeng", "噩梦", "violet"},
    {"duojiangli", "大丰收"},
    {"shaojiangli", "小收获"},
    {"dachengfa", "重重一击", "red"},
    {"xiaochengfa", "轻轻一下", "red"},
    {"jingying", "精", "violet"},
    {"boss", "王", "red"},
    {"gongji2", "战", "fire"},
    {"gongji3", "战", "red"},
    {"gongjitigao", "锤", "fire"},
    {"gongji", "剑", "red"},
    {"jiaxue", "心", "leaf"},
    {"zenyi", "星", "sky"},
    {"jianyi", "血", "violet"},
    {"mimang", "？", "ash"},
    {"shuimian", "月", "night"},
    {"hudun", "盾", "blue"},
    {"taobao", "逃", "ash"},
    {"zhaohuan", "魂", "violet"},
    {"xunluo", "靴", "ash"},
    {"baoziyun", "菇", "moss"},
    {"xuli", "能", "amber"},
    {"daojishi1", "1", "red"},
    {"daojishi2", "2", "fire"},
    {"daojishi3", "3", "amber"},
    {"zhuwang", "网", "night"},
    {"qianglijianyi", "血", "red"},
    {"qianglijiaxue", "心", "red"},
    {"qianglizenyi", "星", "red"},
    {"qianglizhaohuan", "魂", "red"},
    {"qiangligongji", "剑", "night"},
    {"qianglisheji", "弓", "red"},
    {"sheji", "弓", "amber"},
    {"fennu", "火", "red"},
    {"baojing", "旗", "amber"},
    {"ruodian", "弱", "violet"},
    {"lianji", "连", "sky"},
    {"baoji", "暴击", "red"},
    {"jineng", "书", "leaf"},
    {"guaiwu", "骨", "night"},
    {"mogu", "菇", "moss"},
    {"yazhi", "压制", "violet"},
    {"zailai", "转", "leaf"},
    {"jiayi", "＋", "leaf"},
    {"pingan", "心", "leaf"},
    {"jinbi", "金", "sand"},
    {"caoyao", "草", "sand"},
    {"zhuangbei", "甲", "sand"},
    {"lan", "菇", "blue"},
    {"zi", "菇", "violet"},
    {"hong", "菇", "red"},
    {"bandian", "菇", "gold"},
};

/// How something moves. Every track below belongs to one of these.
enum class Motion {
  Idle,
  Appear,
  Enter,
  Stay,
  Vanish,
  Pop,
  Shake,
  Tap,
  Turn,
  Flip,
  Open,
  Strike,
  Hurt,
  Die,
  Shut,
  Unveil
};

constexpr struct {
  Motion motion;
  double seconds;
  int plays;
} kMotions[] = {
    {Motion::Idle, 1.8, 0},    {Motion::Appear, 0.5, 1}, {Motion::Enter, 0.4, 1}, {Motion::Stay, 1.2, 1},
    {Motion::Vanish, 0.45, 1}, {Motion::Pop, 0.65, 1},   {Motion::Shake, 1.4, 0}, {Motion::Tap, 0.9, 0},
    {Motion::Turn, 8, 0},      {Motion::Flip, 0.5, 1},   {Motion::Open, 0.9, 1},  {Motion::Strike, 0.6, 1},
    {Motion::Hurt, 0.4, 1},    {Motion::Die, 0.7, 1},    {Motion::Shut, 0.5, 1},  {Motion::Unveil, 0.5, 1},
};

/// The tracks of each motion, as the animation format writes them. "sparks" are five parts on their ways out.
// clang-format off
constexpr struct {
  Motion motion;
  std::string_view part, track, keys;
} kTracks[] = {
    {Motion::Idle, "body", "scale", R"([0,1,1],[0.9,1.03,0.96,"soft"],[1.8,1,1,"soft"])"},
    {Motion::Appear, "body", "scale", R"([0,0.1],[0.26,1.2,"out"],[0.5,1,"soft"])"},
    {Motion::Appear, "body", "opacity", R"([0,0],[0.12,255])"},
    {Motion::Appear, "ring", "scale", R"([0,0.2],[0.45,1.5,"out"])"},
    {Motion::Appear, "ring", "opacity", R"([0,200],[0.45,0])"},
    {Motion::Enter, "body", "scale", R"([0,1.6],[0.2,0.95,"in"],[0.4,1,"soft"])"},
    {Motion::Enter, "body", "opacity", R"([0,0],[0.14,255])"},
    {Motion::Stay, "body", "scale", R"([0,1.9],[0.18,0.94,"in"],[0.3,1,"soft"],[1.0,1.04],[1.2,1.2,"in"])"},
    {Motion::Stay, "body", "opacity", R"([0,0],[0.14,255],[1.0,255],[1.2,0])"},
    {Motion::Vanish, "body", "scale", R"([0,1],[0.45,1.35,"out"])"},
    {Motion::Vanish, "body", "opacity", R"([0,255],[0.45,0])"},
    {Motion::Vanish, "sparks", "move", R"([0,0,0],[0.45,0,66,"out"])"},
    {Motion::Vanish, "sparks", "opacity", R"([0,255],[0.45,0])"},
    {Motion::Pop, "body", "scale", R"([0,0.3],[0.18,1.12,"out"],[0.4,1,"soft"],[0.65,1.15,"in"])"},
    {Motion::Pop, "body", "opacity", R"([0,0],[0.08,255],[0.4,255],[0.65,0])"},
    {Motion::Pop, "light", "opacity", R"([0,0],[0.12,190],[0.5,0])"},
    {Motion::Pop, "ring", "scale", R"([0.05,0.2],[0.5,1.6,"out"])"},
    {Motion::Pop, "ring", "opacity", R"([0.05,220],[0.5,0])"},
    {Motion::Pop, "sparks", "move", R"([0.08,0,6],[0.6,0,74,"out"])"},
    {Motion::Pop, "sparks", "opacity", R"([0,0],[0.08,255],[0.3,255],[0.6,0])"},
    {Motion::Shake, "body", "turn", R"([0,0],[0.1,14],[0.2,-14],[0.3,10],[0.4,-8],[0.5,0],[1.4,0])"},
    {Motion::Shake, "body", "scale", R"([0,1],[0.1,1.12],[0.5,1,"soft"],[1.4,1])"},
    {Motion::Tap, "body", "move", R"([0,0,0],[0.4,-4,-16,"soft"],[0.9,0,0,"soft"])"},
    {Motion::Tap, "ring", "scale", R"([0.4,0.1],[0.85,0.9,"out"])"},
    {Motion::Tap, "ring", "opacity", R"([0,0],[0.4,0],[0.42,230],[0.85,0])"},
    {Motion::Turn, "body", "turn", R"([0,0],[8,360])"},
    {Motion::Turn, "body", "opacity", R"([0,130],[4,180,"soft"],[8,130,"soft"])"},
    {Motion::Turn, "light", "opacity", R"([0,120],[4,170,"soft"],[8,120,"soft"])"},
    {Motion::Flip, "body", "scale", R"([0,1,1],[0.25,0.02,1.06,"in"],[0.5,1,1,"out"])"},
    {Motion::Flip, "light", "opacity", R"([0.2,0],[0.35,200],[0.5,0])"},
    {Motion::Open, "body", "scale", R"([0,1,1],[0.15,1.1,0.86,"soft"],[0.3,0.95,1.12,"out"],[0.45,1,1,"soft"],[0.9,1,1])"},
    {Motion::Open, "light", "opacity", R"([0.2,0],[0.35,230],[0.9,0])"},
    {Motion::Open, "sparks", "move", R"([0.25,0,6],[0.8,0,88,"out"])"},
    {Motion::Open, "sparks", "opacity", R"([0,0],[0.25,0],[0.28,255],[0.8,0])"},
    {Motion::Strike, "body", "move", R"([0,0,0],[0.18,0,14,"out"],[0.3,0,-34,"in"],[0.6,0,0,"soft"])"},
    {Motion::Strike, "body", "scale", R"([0,1,1],[0.18,0.92,1.1,"out"],[0.3,1.18,0.86,"in"],[0.6,1,1,"soft"])"},
    {Motion::Hurt, "body", "move", R"([0,0,0],[0.06,-9,0],[0.14,8,0],[0.22,-6,0],[0.3,4,0],[0.4,0,0])"},
    {Motion::Hurt, "body", "color", R"([0,"#ff9080"],[0.4,"#ffffff"])"},
    {Motion::Die, "body", "scale", R"([0,1,1],[0.2,1.1,0.8,"out"],[0.7,0.6,0.1,"in"])"},
    {Motion::Die, "body", "opacity", R"([0,255],[0.4,255],[0.7,0])"},
    {Motion::Die, "sparks", "move", R"([0.3,0,6],[0.7,0,60,"out"])"},
    {Motion::Die, "sparks", "opacity", R"([0,0],[0.3,230],[0.7,0])"},
    {Motion::Shut, "body", "opacity", R"([0,0],[0.5,255])"},
    {Motion::Unveil, "body", "opacity", R"([0,255],[0.5,0])"},
};
// clang-format on

/// Which motion an animation is, by how its name begins. Without a row it is the idle one.
constexpr struct {
  std::string_view start;
  Motion motion;
} kNames[] = {
    {"chuxian", Motion::Appear},
    {"men1", Motion::Appear},
    {"zhanshi", Motion::Appear},
    {"x_01", Motion::Appear},
    {"yaoshi_chuxian", Motion::Appear},
    {"cs", Motion::Appear},
    {"huangdong", Motion::Shake},
    {"dakai", Motion::Open},
    {"kaisuo", Motion::Open},
    {"fanzhuang", Motion::Flip},
    {"xuanzhuang", Motion::Flip},
    {"dianji", Motion::Flip},
    {"xiaoshi", Motion::Vanish},
    {"posui", Motion::Vanish},
    {"jieshu", Motion::Vanish},
    {"baozha", Motion::Vanish},
    {"diaoluo", Motion::Appear},
    {"fenlie", Motion::Pop},
    {"bianshen", Motion::Flip},
    {"chufa", Motion::Open},
    {"suo", Motion::Shake},
    {"cuowu", Motion::Shake},
    {"zhengque", Motion::Open},
    {"shanguang", Motion::Flip},
    {"gongji", Motion::Strike},
    {"shoushang", Motion::Hurt},
    {"siwang", Motion::Die},
    {"dusi", Motion::Die},
};

Motion motionOf(const Design& design, std::string_view animation) {
  const auto named =
      std::ranges::find_if(kNames, [&](const auto& row) { return animation.starts_with(row.start); });
  switch (design.kind) {
    case Kind::Flash:
      return Motion::Pop;
    case Kind::Shine:
      return animation == "jieshu" ? Motion::Vanish : Motion::Turn;
    case Kind::Curtain:
      return animation == "kaichang" ? Motion::Unveil : Motion::Shut;
    case Kind::Cover:
      return Motion::Idle;
    case Kind::Icon:
      return Motion::Idle;
    case Kind::Banner:
    case Kind::Shout:
      if (animation.ends_with('1') || animation == "kaishi" || design.file == "effect/fangjiantishi")
        return Motion::Enter;
      return animation.ends_with('2') || design.file == "effect/dianjijixu" ||
                     (animation == "chixu" && design.file == "effect/jiesuanhengfu")
                 ? Motion::Idle
                 : Motion::Stay;
    case Kind::Thing:
      break;
  }
  if (design.motif == "finger") return Motion::Tap;
  return named == std::end(kNames) ? Motion::Idle : named->motion;
}

std::string stem(const std::string& path) {
  return path.substr(path.rfind('/') + 1);
}

std::vector<std::string> split(const std::string& text) {
  std::vector<std::string> words;
  std::istringstream in(text);
  for (std::string word; std::getline(in, word, '|');) words.push_back(word);
  return words;
}

const Design& designOf(const std::string& path) {
  return *std::ranges::find_if(kDesigns, [&](const Design& it) {
    return it.file.ends_with('/') ? path.find(it.file) != path.npos : path.ends_with(it.file);
  });
}

const auto& wordsOf(const std::string& path, std::string_view animation) {
  const std::string all = stem(path) + "/", one = all + std::string(animation);
  for (const auto& row : kWords)
    if (row.animation == all || row.animation == one) return row;
  static constexpr std::decay_t<decltype(kWords[0])> kNone{"", "！"};
  const auto it =
      std::ranges::find_if(kWords, [&](const auto& row) { return animation.starts_with(row.animation); });
  return it == std::end(kWords) ? kNone : *it;
}

/// One wall of a style: a block of rough stones that differs from variant to variant.
void drawCover(Painter& painter, const std::string& name, double size) {
  constexpr struct {
    std::string_view style, stone, growth;
  } kStyles[] = {{"taishi", "ash", "leaf"},
                 {"chenshui", "blue", "ice"},
                 {"yujin", "ash", "fire"},
                 {"shendian", "sand", "gold"},
                 {"gaota", "violet", "pink"}};
  const auto& style =
      *std::ranges::find_if(kStyles, [&](const auto& it) { return name.starts_with(it.style); });
  const int variant = name.back() - '1';
  const Paint stone = paint(style.stone).mixed(paint("steel"), 0.25);
  const double half = size / 2 - 3;
  painter.box(0, 4, half * 2 - 2, half * 2 - 10, 12);
  painter.fill(stone.darker(0.45), 2);
  const double split = -half * 0.25 + variant * 7, upper = -half + 28 + variant * 3;
  const struct {
    double left, right, top, bottom;
  } stones[] = {{-half, split, -half, upper},
                {split, half, -half, upper + 8},
                {-half, -split + 4, upper, half - 30},
                {-split + 4, half, upper + 8, half - 34},
                {-half, split + 10, half - 30, half - 4},
                {split + 10, half, half - 34, half - 4}};
  int i = variant;
  for (const auto& it : stones) {
    painter.box((it.left + it.right) / 2, (it.top + it.bottom) / 2, it.right - it.left - 4,
                it.bottom - it.top - 4, 9);
    painter.fill(stone.lighter(0.08 * (i++ % 3)), 1.6);
  }
  for (int tuft = 0; tuft < 3; ++tuft) {
    const double x = -half + 20 + (tuft * 37 + variant * 23) % static_cast<int>(half * 2 - 30);
    painter.ellipse(x, -half + 5 + tuft % 2 * 34, 14 - tuft * 2, 6);
    painter.fill(paint(style.growth), 1.4);
  }
}

void drawRibbon(Painter& painter, double width, double height, Paint color) {
  const double w = width / 2 - 4, h = height * 0.34;
  painter.path("M " + std::to_string(-w) + " " + std::to_string(-h * 0.7) + " L " + std::to_string(w) + " " +
               std::to_string(-h * 0.7) + " L " + std::to_string(w - h * 0.6) + " 0 L " + std::to_string(w) +
               " " + std::to_string(h * 0.9) + " L " + std::to_string(-w) + " " + std::to_string(h * 0.9) +
               " L " + std::to_string(-w + h * 0.6) + " 0 Z");
  painter.fill(color.darker(0.3), 3);
  painter.box(0, 0, width * 0.8, height * 0.8, 10);
  painter.fill(color, 3);
}

/// Writes the files of all effects, which share one picture.
class Effects : public std::enable_shared_from_this<Effects> {
 public:
  Effects(Jobs& jobs, const Motifs& motifs) : jobs_(jobs), motifs_(motifs) {
    for (const char* name : {"glow", "ringline", "spark"})
      addMotif(name, name == std::string("spark") ? 34 : 128);
  }

  void add(const Named& row) {
    const Design& design = designOf(row.path);
    auto animations = split(row.remark);
    if (animations.empty()) animations.push_back("chixu");
    std::map<std::string, std::string> looks;  // by animation
    for (const std::string& animation : animations) looks[animation] = addLook(row.path, design, animation);

    std::set<std::string> names{"glow", "ringline", "spark"};
    for (const auto& [animation, picture] : looks) names.insert(picture);
    const std::vector<std::string> parts(names.begin(), names.end());
    const std::string skeleton = describe(row.path, design, animations, looks);
    jobs_.push_back({row.path + "_ske.json", row.remark, write(skeleton)});
    jobs_.push_back({row.path + "_tex.json", "", [self = shared_from_this(), parts](const std::string& path) {
                       std::ofstream(path) << self->atlas_.describe("../effects.png", parts) << '\n';
                     }});
    everything_ += row.path + row.remark + " ";
  }

  /// The atlas moves when anything in it changes, so all who refer to it are written anew.
  void finish() {
    atlas_.pack();
    for (Job& job : jobs_)
      if (job.file.ends_with("_tex.json")) job.recipe = std::to_string(std::hash<std::string>{}(everything_));
    jobs_.push_back({"animations/effects.png", std::to_string(std::hash<std::string>{}(everything_)),
                     [self = shared_from_this()](const std::string& path) { self->atlas_.draw(path); }});
  }

 private:
  static std::function<void(const std::string&)> write(const std::string& text) {
    return [text](const std::string& path) { std::ofstream(path) << text << '\n'; };
  }

  std::string addMotif(const std::string& name, int size) {
    const std::string part = name + "-" + std::to_string(size);
    const std::string plain = name == "glow" || name == "ringline" || name == "spark" ? name : part;
    atlas_.add(plain, size, size,
               [this, name, size](Painter& painter) { motifs_.draw(painter, name, 0, 0, size / 104.0); });
    return plain;
  }

  /// The picture that an animation shows.
  std::string addLook(const std::string& path, const Design& design, const std::string& animation) {
    const std::string name = stem(path);
    const int size = std::min(design.size, kLargest);
    switch (design.kind) {
      case Kind::Curtain:
        atlas_.add("curtain", 16, 16, [](Painter& painter) {
          painter.box(0, 0, 16, 16, 0);
          painter.plain(paint("night").darker(0.6));
        });
        return "curtain";
      case Kind::Cover:
        atlas_.add(name, size, size, [=](Painter& painter) { drawCover(painter, name, size); });
        return name;
      case Kind::Banner:
      case Kind::Shout:
        return addWords(path, design, animation);
      case Kind::Icon:
        return addBadge(path, design, animation);
      default:
        break;
    }
    if (animation.starts_with("dakai") || animation == "daiji2" || animation == "chixu2")
      if (name.find("baoxiang") != name.npos) return addMotif("chestopen", size);
    if (animation == "weijiesuo") return addMotif("lock", size);
    if (animation == "weijingxing" && name == "baoxiangguai") return addMotif("chest", size);  // in disguise
    if (animation == "kong") return addMotif("chip", size);
    if (animation == "wu") return addMotif("ringline", 128);
    for (const std::string& motif : {std::string(design.motif), name})
      if (motifs_.has(motif)) return addMotif(motif, size);
    return addMotif("blast", size);
  }

  std::string addWords(const std::string& path, const Design& design, const std::string& animation) {
    const auto& row = wordsOf(path, animation);
    const std::string name =
        std::string(row.words) + "-" + std::to_string(design.size) + (design.kind == Kind::Banner ? "r" : "");
    const int letters =
        static_cast<int>(std::ranges::count_if(row.words, [](char byte) { return (byte & 0xC0) != 0x80; }));
    const int height = design.size,
              letter = static_cast<int>(height * (design.kind == Kind::Banner ? 0.5 : 0.86));
    const int width = letters * letter + static_cast<int>(height * (design.kind == Kind::Banner ? 1.6 : 0.3));
    atlas_.add(name, width, height, [=, ribbon = design.kind == Kind::Banner](Painter& painter) {
      if (ribbon) drawRibbon(painter, width, height, paint(row.color).mixed(paint("wood"), 0.35));
      painter.words(0, 0, letter, row.words, ribbon ? paint("cream") : paint(row.color).lighter(0.2),
                    paint("brown"));
    });
    return name;
  }

  std::string addBadge(const std::string& path, const Design& design, const std::string& animation) {
    const bool counts = animation.size() == 2 && animation[0] == 'a';  // "a7": seven are left
    const auto& row = wordsOf(path, animation);
    const std::string words = counts ? animation.substr(1) : std::string(row.words);
    const std::string name = words + "-" + std::string(row.color) + "-" + std::to_string(design.size);
    atlas_.add(name, design.size, design.size,
               [=, this, color = row.color, size = design.size](Painter& painter) {
                 painter.ellipse(0, 0, size / 2.0 - 3, size / 2.0 - 3);
                 painter.fill(paint(color), size > 40 ? 3 : 1.5);
                 if (motifs_.has(words)) return motifs_.draw(painter, words, 0, 0, size / 150.0);
                 painter.words(0, 0, size * 0.62, words, paint("cream"), paint("brown"), size * 0.8);
               });
    return name;
  }

  std::string describe(const std::string& path, const Design& design,
                       const std::vector<std::string>& animations,
                       const std::map<std::string, std::string>& looks) const {
    const size_t slash = path.rfind('/', path.rfind('/') - 1);
    const double middle = design.stands ? design.size / 2.0 - 4 : 0;
    const double stretch =
        design.kind == Kind::Curtain ? 150 : double(design.size) / std::min(design.size, kLargest);
    const double sparkle = design.size / 100.0;
    platform::JsonWriter out;
    out.object().object(path.substr(slash + 1));
    out.list("bones").object().add("name", "root").list("at").add(0).add(middle).end().end();
    // It stretches and squashes from the ground up.
    out.object().add("name", "body").add("parent", "root").list("at").add(0).add(-middle).end().end();
    for (const char* bone : {"light", "ring"})
      out.object().add("name", bone).add("parent", "root").add("scale", sparkle).end();
    for (int i = 0; i < kSparks; ++i) {
      const std::string name = "spark" + std::to_string(i);
      out.object()
          .add("name", name + "way")
          .add("parent", "root")
          .add("turn", i * 360 / kSparks + 20)
          .add("scale", sparkle)
          .end();
      out.object().add("name", name).add("parent", name + "way").end();
    }
    out.end().list("slots");
    out.object().add("name", "light").add("bone", "light").add("opacity", 0).end();
    out.object().add("name", "body").add("bone", "body").end();
    out.object().add("name", "ring").add("bone", "ring").add("opacity", 0).end();
    for (int i = 0; i < kSparks; ++i) {
      const std::string name = "spark" + std::to_string(i);
      out.object().add("name", name).add("bone", name).add("opacity", 0).end();
    }
    out.end().object("pictures").add("light", "glow").add("ring", "ringline");
    for (int i = 0; i < kSparks; ++i) out.add("spark" + std::to_string(i), "spark");
    const auto place = [&](const std::string& key, const std::string& picture) {
      out.object(key).add("picture", picture).list("at").add(0).add(middle).end().add("scale", stretch).end();
    };
    place("body", looks.at(animations.front()));
    for (const std::string& animation : animations)
      if (looks.at(animation) != looks.at(animations.front()))
        place("body/" + animation, looks.at(animation));
    out.end().object("animations");
    for (const std::string& animation : animations)
      writeAnimation(out, animation, motionOf(design, animation),
                     looks.at(animation) == looks.at(animations.front()) ? "" : animation);
    return out.end().end().end().text();
  }

  static void writeAnimation(platform::JsonWriter& out, const std::string& name, Motion motion,
                             const std::string& look) {
    const auto& row = *std::ranges::find(kMotions, motion, [](const auto& it) { return it.motion; });
    out.object(name).add("seconds", row.seconds).add("plays", row.plays);
    for (const bool bones : {true, false}) {
      out.object(bones ? "bones" : "slots");
      std::map<std::string, std::vector<std::pair<std::string_view, std::string>>> tracks;
      if (!bones) tracks["body"].emplace_back("look", "[0,\"" + look + "\"]");
      for (const auto& track : kTracks) {
        const bool ofBone = track.track != "opacity" && track.track != "color";
        if (track.motion != motion || ofBone != bones) continue;
        for (int i = 0; i < (track.part == "sparks" ? kSparks : 1); ++i)
          tracks[track.part == "sparks" ? "spark" + std::to_string(i) : std::string(track.part)].emplace_back(
              track.track, track.keys);
      }
      for (const auto& [part, list] : tracks) {
        out.object(part);
        for (const auto& [track, keys] : list) out.add(track, platform::Json::parse("[" + keys + "]"));
        out.end();
      }
      out.end();
    }
    out.end();
  }

  static constexpr int kSparks = 5;
  static constexpr int kLargest = 200;  ///< drawings; what is larger is stretched

  Jobs& jobs_;
  const Motifs& motifs_;
  Atlas atlas_;
  std::string everything_;
};

}  // namespace

void addAnimations(Jobs& jobs, const Motifs& motifs, const std::vector<Named>& rows) {
  const auto effects = std::make_shared<Effects>(jobs, motifs);
  for (const Named& row : rows) effects->add(row);
  effects->finish();
}

}  // namespace art
