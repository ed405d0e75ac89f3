/*
 * Holds the tables that turn an effect's file and animation name into a look and a movement. A
 * file gets its Design from the first fitting row of kDesigns; kind, motif and size steer
 * EffectPictures::add(), and flashes take colour and sparks from kFlashes. An animation's name
 * leads through kNames to a Motion, the key to its length in kMotions and its tracks in kTracks.
 * The words on ribbons and badges come from kWords. A new Motion needs a row in kMotions, and
 * tracks unless it stands still.
 */
#pragma once
#include <algorithm>
#include <optional>
#include <string_view>

namespace art {

/// What an effect is, which decides what its animations look like.
enum class Kind {
  // Its picture is a motif at drawnSize(). Flash, Shine and Halo get theirs the same way, so the
  // kind does not change the picture among these four.
  Thing,    ///< stands there; its animations move it
  // The last row of kDesigns makes this the kind of each file that no other row fits, at size 100.
  Flash,    ///< appears with a flash and is gone
  // Each row of this kind has the motif "ray", and the 60 degrees of Motion::Turn rely on its
  // likeness.
  Shine,    ///< a light that turns behind something
  // Large ones are stretched: size 760 is drawn at 200 pixels and shown 3.8 times as large.
  Halo,     ///< turns around something, and leaves its middle clear
  // The size is the ribbon's height. Letters take half of it, 55 pixels at size 110, and the width
  // follows from their number.
  Banner,   ///< words on a ribbon, others for each animation
  // Without a ribbon the letters take 0.86 of the height: 37 pixels at size 44.
  Shout,    ///< the same without the ribbon
  // An animation named "a" and one more character shows that character, so "a3" gives 3; any other
  // takes its words from kWords.
  Icon,     ///< a small badge, another one for each animation
  // Drawn as a black square of 16 pixels whatever its size says, since plain black loses nothing
  // when stretched.
  Curtain,  ///< covers the whole screen
};

/// How something moves. Each has its tracks below.
enum class Motion {
  // Has a length but no tracks, so nothing moves. An empty Design::usual does not mean this one.
  Still,
  // 3% wider and 4% lower at 0.9 s, back at 1 by 1.8 s, so the repeat does not show.
  Idle,    ///< breathes
  // Overshoots to 1.2 at 0.26 s and settles at 1, opaque, so another motion can go on from there.
  Appear,  ///< grows out of nothing
  // Shrinks into place instead: from 1.6 to 0.95 and then 1, without a ring.
  Enter,   ///< the same for words
  // Nearly at rest from 0.3 s to 1.0 s, which leaves 0.7 s to read.
  Stay,    ///< words that enter, can be read and are gone
  // Has the first three scale keys of Stay, but is opaque until 4.2 s.
  Linger,  ///< the same for as long as it takes to read a few lines
  // Full size after 0.1 s and fading from 0.45 s, it takes half the time of Stay.
  Blurt,   ///< the same for a word that must make room for the next one
  // Ends at opacity 0 and 1.35 times the size, while the sparks fly 66 out.
  Vanish,
  // The default in kFlashes. Body, light, ring and sparks are all at opacity 0 by 0.65 s, so
  // nothing is left standing.
  Pop,      ///< a flash with sparks
  // The only one whose sparks run inwards, from 56 to 4. The body is held at opacity 0, so only
  // light and sparks show.
  Gather,   ///< sparks that fly together before a skill is cast
  // Turns from -70 degrees to 0 in 0.16 s, then creeps on to 14 while it fades.
  Slash,    ///< sweeps across
  // Starts at -36,-60 and drifts on to 6,10 after the hit; both lie on one line through the
  // origin, so the direction holds.
  Stab,     ///< darts in from below
  // Shrinks from 1.7 to 0.85 by 0.1 s. Ring and sparks are hidden until that moment, so their keys
  // must shift together with it.
  Smash,    ///< comes down from the front
  // Begins at a tenth of its height and 40 below its place, so that it seems to grow from its
  // foot.
  Erupt,    ///< shoots up from the ground
  // Falls 50 in 0.16 s. The sparks wait for the landing, so their first keys carry the same time.
  Descend,  ///< falls from above
  // 540 degrees in 0.65 s are one and a half turns.
  Whirl,
  // Climbs from -10 to 44 and keeps 0.85 of its size from 0.2 s on.
  Rise,     ///< floats up
  // The only one that turns its sparks, by 220 degrees; its rows in kFlashes all use "shard" for
  // them.
  Crumble,  ///< dust, and pieces that fly
  // Runs from 0.94 to 1.04 and back. No start in kNames leads here; designs name it as their usual
  // motion.
  Pulse,    ///< throbs, and stays
  // Swings for 0.5 s and then holds still until 1.4 s, a pause of 0.9 s before the next round.
  Shake,
  // The ring starts to grow at 0.4 s, when the body has reached -4,-16, and fades as the body goes
  // back.
  Tap,
  // 60 degrees in 3 s make a full turn in six rounds, or 18 s. Opacity starts and ends at 130, so
  // the rounds join.
  Turn,
  // Has the pace of Turn but no opacity track. Its picture must look the same after 60 degrees, or
  // each round ends in a jerk.
  Circle,  ///< turns without a light
  // Narrows to 0.02 of its width at 0.25 s and widens again; the light is brightest at 0.35 s.
  Flip,
  // Its keys are the first two of Flip, so a change to one belongs in the other. It ends narrow
  // and does not come back.
  EdgeOn,  ///< the first half of a flip
  // Holds the body at opacity 0, as Gather does, but its sparks run outwards, from 20 to 60.
  Gleam,   ///< light and sparks, without the thing itself
  // Ducks to 0.86 of its height, stretches to 1.12 and rests from 0.45 s, while the light fades
  // until 0.9 s.
  Open,
  // Draws back by 14, lunges to -34 at 0.3 s and returns to where it began.
  Strike,
  // Swings sideways by -9, 8, -6, 4 and 0. The only one with a colour track, which ends at white.
  Hurt,
  // Flattens to a tenth of its height and ends at opacity 0, so unlike Hurt it does not return to
  // its normal look.
  Die,
  // Ends at opacity 255, where Unveil begins, so the two join without a jump.
  Shut,   ///< darkens the screen
  // Runs the single track of Shut backwards, in the same 0.5 s.
  Unveil  ///< and lights it again
};

/// How an effect looks and how large it is.
struct Design {
  std::string_view file;   ///< folder and name; "*" at the end stands for any rest
  // EffectPictures::add() tries it first, then folder and name, then the name alone, and at last
  // "blast". A motif named after both file and animation goes before all of these.
  std::string_view motif;  ///< empty: the one of the file's name
  // Chooses the branch in EffectPictures::add(), unless the animation has a motif of its own.
  Kind kind;
  // The side of the square for motifs and badges, but only the height for words. Words and badges
  // ignore pixels and the limit in drawnSize(): a banner of 320 is drawn 320 high.
  int size;
  bool stands = false;               ///< on its origin, not around it
  // Empty leaves the choice open, so rows write {} here when they only need to reach pixels or
  // sinks.
  std::optional<Motion> usual = {};  ///< of the animations whose names say nothing else
  // 0 means not set. Rows of size 118 with 256 here get more detail than their size would give.
  int pixels = 0;                    ///< how large it is drawn, if its size does not tell
  // Negative values raise it, as -170 does for the quanping flashes. A standing picture of size
  // 270 with 108 here keeps 162 pixels above its origin.
  int sinks = 0;                     ///< how many pixels below its origin it stands

  /// In pixels. What is larger than the limit is stretched.
  constexpr int drawnSize() const { return pixels ? pixels : std::min(size, 200); }
};

/// The first row that fits holds.
inline constexpr Design kDesigns[] = {
    {"effect/xinshouzhiyin", "finger", Kind::Thing, 96, false, Motion::Tap},
    {"effect/tanhao", "badge", Kind::Thing, 40},
    {"effect/tanhao_xiao", "badge", Kind::Thing, 32},
    {"effect/fangjiantishi", "", Kind::Banner, 60, false, Motion::Enter},
    {"effect/kadui", "cardback", Kind::Thing, 130},
    {"effect/shanguang", "spark", Kind::Flash, 90},
    {"effect/gushibiaoji", "star", Kind::Thing, 44},
    {"effect/anniuzu", "arrow", Kind::Thing, 48},
    {"effect/jiazai_deng", "", Kind::Thing, 56, true},
    {"effect/jiazai_bianfu", "", Kind::Thing, 60, true},
    {"effect/jiazai_baoxiang", "", Kind::Thing, 56, true},
    {"effect/jiazai_shilaimu", "", Kind::Thing, 56, true},
    {"effect/huifu", "heart", Kind::Flash, 84},
    {"effect/guanqiabaoxiang", "", Kind::Thing, 84},
    {"effect/buffchuxian", "spark", Kind::Flash, 60},
    {"effect/qianghouguaiwu", "", Kind::Thing, 76},
    {"effect/gongjijiaobiao", "ray", Kind::Shine, 56},
    {"effect/jingjijieguo", "", Kind::Banner, 110},
    {"effect/anniuliuguang", "", Kind::Halo, 170},
    {"effect/mubei", "", Kind::Thing, 260},
    {"effect/wadi", "smoke", Kind::Flash, 110},
    {"effect/guajibaoxiang", "", Kind::Thing, 110},
    {"effect/wanchengbaoxiang", "", Kind::Flash, 180},
    {"effect/bossdengchang", "", Kind::Banner, 120},
    {"effect/jiaoxiabiaoji", "ringline", Kind::Icon, 28, true},
    {"effect/chujianbiaoji", "", Kind::Icon, 28},
    {"effect/yaoshibiaoji", "key", Kind::Thing, 40},
    {"effect/jiangliguang", "ray", Kind::Shine, 260},
    {"effect/chuangjue", "ray", Kind::Shine, 420},
    {"effect/mijidoudong", "book", Kind::Thing, 54},
    {"effect/xuexijineng", "ray", Kind::Shine, 240},
    {"effect/yingxiongshengji", "", Kind::Banner, 80, false, {}, 0, -76},
    {"effect/jingyantiao", "exp", Kind::Flash, 60},
    {"effect/nadaoyaoshi", "key", Kind::Flash, 100},
    {"effect/binsijinggao", "", Kind::Thing, 940, false, Motion::Pulse},
    {"effect/huihehengfu", "", Kind::Banner, 110},
    {"effect/xunlianbiaoji", "", Kind::Icon, 96, false, {}, 0, 20},  // its holder is raised for the chest
    {"effect/xunlianjieguo", "", Kind::Banner, 110},
    {"effect/gongjicao", "spark", Kind::Flash, 70},
    {"effect/caolianji", "combo", Kind::Thing, 46},
    {"effect/caoyazhi", "suppress", Kind::Thing, 46},
    {"effect/caobaoji", "blast", Kind::Thing, 46},
    {"effect/caoshanbi", "dodge", Kind::Thing, 46},
    {"effect/qianghoujingbao", "badge", Kind::Flash, 70},
    {"effect/xingdongbiaoji", "", Kind::Thing, 90, false, Motion::Pulse},
    {"effect/dianjijixu", "", Kind::Shout, 34, false, Motion::Idle},
    {"effect/zhuanchang", "", Kind::Curtain, 64},
    {"effect/suodibiaoji", "lock", Kind::Thing, 60},
    {"effect/yanchen", "smoke", Kind::Flash, 110, true},
    {"effect/xuanzhonglan", "frame", Kind::Thing, 124},
    {"effect/jifenbaoxiangguang", "ray", Kind::Shine, 120},
    {"effect/xilianshan", "spark", Kind::Flash, 200},
    {"effect/guanqiabiaoji", "flag", Kind::Thing, 76},
    {"effect/jixuzhizhen", "arrow", Kind::Thing, 36},
    {"effect/jiesuanhengfu", "", Kind::Banner, 90, false, Motion::Idle},
    {"effect/shouhushengji", "shield", Kind::Flash, 120},
    {"effect/yituqipao", "bubble", Kind::Thing, 64},
    {"effect/yitu", "", Kind::Icon, 42},
    {"effect/jinbidiaoluo", "coins", Kind::Flash, 70, true},
    {"effect/guaiwujingbao", "target", Kind::Flash, 110},
    {"effect/quanpingjingbao", "", Kind::Shout, 76},
    {"effect/baoxiangjishu", "", Kind::Icon, 44},
    {"effect/nengliangqiu", "energy", Kind::Thing, 46},
    {"effect/nengliangshan", "energy", Kind::Flash, 60},
    {"effect/gongjijieguo", "", Kind::Shout, 44, false, Motion::Blurt},
    {"effect/fankapai", "cardback", Kind::Thing, 180},
    {"effect/hechengkapai", "cardback", Kind::Flash, 170},
    {"effect/hechengguang", "ray", Kind::Shine, 260},
    {"effect/duanzaochui", "锤", Kind::Flash, 170},
    {"effect/duanzaojieguo", "", Kind::Banner, 90},
    {"effect/zhuangbeihecheng", "armor", Kind::Flash, 150},
    {"effect/zhuangbeijuexing", "", Kind::Halo, 760},
    {"effect/jiazushengji", "", Kind::Banner, 100},
    {"effect/xunbaokaishi", "ray", Kind::Shine, 420},
    {"effect/ruodianbiaoji", "", Kind::Thing, 48},
    {"effect/zhiyeshengxing", "star", Kind::Flash, 130},
    {"effect/zhuanka", "cardback", Kind::Thing, 190},
    {"effect/kedianjinggao", "badge", Kind::Thing, 30},
    {"effect/daojishikaishi", "", Kind::Banner, 90},
    {"effect/putonggongji", "ringline", Kind::Flash, 110},
    {"effect/diuqimoshi", "ray", Kind::Shine, 720},
    {"effect/dimianzhadan", "blast", Kind::Flash, 130},
    {"effect/chaiqiang", "smoke", Kind::Flash, 110},
    {"effect/baozha", "blast", Kind::Flash, 130},
    {"effect/menshan", "", Kind::Thing, 100},
    {"effect/yaoshi", "key", Kind::Thing, 90, true},
    {"effect/shiban", "", Kind::Thing, 112, true},
    {"effect/baoxiangsuo", "lock", Kind::Thing, 60},
    {"effect/xuemaihudun", "shield", Kind::Flash, 100},
    {"effect/touzi", "dice", Kind::Thing, 70},
    {"effect/jiazushi", "", Kind::Banner, 90, false, Motion::Linger},
    {"effect/baoxiangbaofa", "spark", Kind::Flash, 150},
    {"effect/lixi_1", "ray", Kind::Shine, 300},
    {"effect/lixi_2", "star", Kind::Flash, 120},
    {"effect/xuemaisuipian", "drop", Kind::Flash, 90},
    {"effect/chimogu", "", Kind::Icon, 150},
    {"effect/weishilaimu", "", Kind::Thing, 140},
    {"effect/yingdizuomeng", "", Kind::Banner, 320},
    {"effect/houzikailong", "", Kind::Banner, 320},
    {"effect/yazhi", "", Kind::Shout, 44},
    {"effect/gongjicaozengzhang", "ray", Kind::Flash, 110},
    {"effect/huodebuff", "ray", Kind::Flash, 140},
    {"effect/yingxiong_qian", "ray", Kind::Flash, 300},
    {"effect/yingxiong_hou", "ray", Kind::Flash, 360},
    {"effect/zhadanqiang", "", Kind::Thing, 122, false, Motion::Still},
    {"effect/hudunzhao", "aura", Kind::Thing, 400},
    {"effect/hudunhuifu", "spark", Kind::Flash, 56},
    {"effect/zhuwangqiang", "", Kind::Thing, 122, false, Motion::Still},
    {"effect/hudunchixu", "aura", Kind::Thing, 260},
    {"effect/jinenghengfu", "gleamband", Kind::Thing, 340, false, Motion::Stay},
    {"effect/shifajineng", "ray", Kind::Flash, 170},
    {"effect/jizhong", "cut", Kind::Flash, 90},
    {"effect/quanping_huo", "blaze", Kind::Flash, 480, false, {}, 0, -170},
    {"effect/quanping_guang", "beam", Kind::Flash, 480, false, {}, 0, -170},
    {"effect/quanping_tu", "spikes", Kind::Flash, 480, false, {}, 0, -170},
    {"effect/quanping_jianguang", "cut", Kind::Flash, 480, false, {}, 0, -170},
    {"effect/touqu", "coins", Kind::Flash, 70},
    {"effect/duqiang", "", Kind::Thing, 122, false, Motion::Still},
    {"effect/jineng_daji", "impact", Kind::Flash, 130},
    {"effect/jineng_chuanci", "thrust", Kind::Flash, 130},
    {"effect/jineng_pikan", "cut", Kind::Flash, 140},
    {"effect/jineng_huo", "blaze", Kind::Flash, 130},
    {"effect/jineng_shui", "frost", Kind::Flash, 130},
    {"effect/jineng_tu", "spikes", Kind::Flash, 120},
    {"effect/jineng_feng", "whirl", Kind::Flash, 140},
    {"effect/jineng_an", "rend", Kind::Flash, 130},
    {"effect/jineng_guang", "beam", Kind::Flash, 150},
    {"effect/jineng_huifu", "heart", Kind::Flash, 96},
    {"effect/jineng_hudun", "shield", Kind::Flash, 96},
    {"effect/jineng_zengyi", "star", Kind::Flash, 96},
    {"effect/zhuanpanguangbiao", "", Kind::Thing, 124, false, Motion::Pulse},
    {"effect/chongzhuang", "", Kind::Thing, 130, false, Motion::Pulse},
    {"skill/zhongji", "", Kind::Flash, 110},
    {"skill/wulijizhong", "impact", Kind::Flash, 80},
    {"skill/baozha", "blast", Kind::Flash, 130},
    {"skill/longxi", "blaze", Kind::Flash, 130},
    {"skill/fashujizhong", "guang", Kind::Flash, 64},
    {"skill/bianshen", "smoke", Kind::Flash, 130},
    {"skill/hujia", "shield", Kind::Flash, 100},
    {"skill/jianyi", "drop", Kind::Flash, 90},
    {"skill/zhaohuan", "zhaohuanzhen", Kind::Flash, 120},
    {"buff/ranshao", "fire", Kind::Flash, 84},
    {"buff/liuxue", "drop", Kind::Flash, 80},
    {"buff/jianyi", "drop", Kind::Flash, 80},
    {"terrain/shiban", "", Kind::Thing, 112, true},
    {"terrain/shimen", "", Kind::Thing, 112, true},
    {"terrain/tiwenzhe", "", Kind::Thing, 110, true},
    {"terrain/houzi", "", Kind::Thing, 122, true},
    {"terrain/xixuegui", "", Kind::Thing, 122, true},
    {"terrain/yinghuo", "", Kind::Thing, 110, true},
    {"terrain/yaoshui", "", Kind::Thing, 200, true, {}, 0, 96},
    {"terrain/hushui", "", Kind::Thing, 270, true, {}, 0, 108},
    {"terrain/zhaohuanzhen", "", Kind::Thing, 110, true},
    {"terrain/longlin", "", Kind::Thing, 84, true},
    {"terrain/shengdun", "", Kind::Thing, 84, true},
    {"terrain/guoguanjiangli", "", Kind::Thing, 100},
    {"terrain/guoguanbaoxiang", "", Kind::Thing, 100},
    {"terrain/tianhuo", "", Kind::Flash, 110},
    {"terrain/feiren", "", Kind::Flash, 110},
    {"terrain/mogu", "", Kind::Thing, 122, true},
    {"terrain/zhuanpanjiang", "", Kind::Icon, 100, true, {}, 0, -8},
    {"terrain/baoxiang_da", "", Kind::Thing, 220, true, {}, 0, 106},
    {"terrain/zhanshenci", "", Kind::Thing, 104, true, {}, 200},
    {"terrain/shenkan", "", Kind::Thing, 104, true, {}, 200},
    {"terrain/shendian", "", Kind::Thing, 104, true, {}, 200},
    {"terrain/jiangli_*", "", Kind::Thing, 100},
    {"terrain/fuwen*", "", Kind::Thing, 90, true},
    {"terrain/yinji*", "", Kind::Thing, 90, true},
    {"terrain/*", "", Kind::Thing, 104, true},
    {"monster/shuren", "", Kind::Thing, 118, true, {}, 256},
    {"monster/shirenmo", "", Kind::Thing, 118, true, {}, 256},
    {"monster/yingmu", "", Kind::Thing, 118, true, {}, 256},
    {"monster/yingmu_anying", "", Kind::Thing, 118, true, {}, 256},
    {"monster/yingmu_guihun", "", Kind::Thing, 118, true, {}, 256},
    {"monster/youlong", "", Kind::Thing, 118, true, {}, 256},
    {"monster/*", "", Kind::Thing, 118, true},
    {"soil/*", "", Kind::Thing, 122, false, Motion::Still},
    {"*", "", Kind::Flash, 100},
};

/// The flashes that have a motion, a colour or sparks of their own, by their file's name. Any other one pops.
struct Flash {
  // Without the folder, so "baozha" serves both effect/baozha and skill/baozha.
  std::string_view name;
  // Stands before the colour, so a row that only wants another colour still has to write
  // Motion::Pop, as "bingdong" does.
  Motion motion = Motion::Pop;
  // Rows that give none, such as "zengyi", get this pale yellow.
  std::string_view color = "#ffe9a6";  ///< of the light, the ring and the sparks
  // The rows use "spark" and "shard", which the constructor of EffectPictures puts into the atlas.
  // A third name would have to be added there as well.
  std::string_view spark = "spark";
};
// Each name appears once, so the order of the rows is free.
inline constexpr Flash kFlashes[] = {
    {"wadi", Motion::Crumble, "#d8d0b8", "shard"},
    {"chaiqiang", Motion::Crumble, "#d8d0b8", "shard"},
    {"chaibiaojiqiang", Motion::Crumble, "#d8d0b8", "shard"},
    {"pohuai", Motion::Crumble, "#d8d0b8", "shard"},
    {"yanchen", Motion::Crumble, "#d8d0b8", "shard"},
    {"baozha", Motion::Smash, "#ff9a4a", "shard"},
    {"dimianzhadan", Motion::Smash, "#ff9a4a", "shard"},
    {"jizhong", Motion::Slash, "#ff8a70"},
    {"wulijizhong", Motion::Smash, "#ff8a70"},
    {"zhongji", Motion::Descend, "#ff8a70"},
    {"jineng_daji", Motion::Smash, "#ffd27a"},
    {"jineng_chuanci", Motion::Stab, "#dff3ff"},
    {"jineng_pikan", Motion::Slash, "#dff3ff"},
    {"jineng_huo", Motion::Erupt, "#ff9a4a"},
    {"jineng_shui", Motion::Erupt, "#8fd7f5", "shard"},
    {"jineng_tu", Motion::Erupt, "#d9a866", "shard"},
    {"jineng_feng", Motion::Whirl, "#9cf0d0"},
    {"jineng_an", Motion::Slash, "#b98cf5"},
    {"jineng_guang", Motion::Descend, "#fff3a8"},
    {"jineng_huifu", Motion::Rise, "#a6f07a"},
    {"jineng_hudun", Motion::Rise, "#8fd7f5"},
    {"jineng_zengyi", Motion::Rise},
    {"quanping_huo", Motion::Erupt, "#ff9a4a"},
    {"quanping_tu", Motion::Erupt, "#d9a866", "shard"},
    {"quanping_guang", Motion::Descend, "#fff3a8"},
    {"quanping_jianguang", Motion::Slash, "#dff3ff"},
    {"longxi", Motion::Erupt, "#ff9a4a"},
    {"ranshao", Motion::Erupt, "#ff9a4a"},
    {"bingdong", Motion::Pop, "#8fd7f5", "shard"},
    {"zhongdu", Motion::Rise, "#a6d04a"},
    {"dumiwu", Motion::Rise, "#a6d04a"},
    {"liuxue", Motion::Descend, "#ff6a5a"},
    {"jianyi", Motion::Descend, "#b98cf5"},
    {"zengyi", Motion::Rise},
    {"huifu", Motion::Rise, "#a6f07a"},
    {"hujia", Motion::Rise, "#8fd7f5"},
    {"hudunhuifu", Motion::Rise, "#8fd7f5"},
    {"zhaohuan", Motion::Whirl, "#b98cf5"},
    {"gongjicaozengzhang", Motion::Gather},
    {"huodebuff", Motion::Gather},
};

/// What an animation says, on a ribbon or on a badge. "effect/" stands for all animations of one effect,
/// "effect/animation" for one; any other row for whatever begins like it.
inline constexpr struct {
  // Rows with a slash are compared whole, and before the others. Among the others the first
  // fitting start wins, so "baojidikang" and "baojing" must stay above "baoji", which would catch
  // both. The words may also name a motif, which a badge then draws. On a ribbon gold turns into
  // blue, since the ribbon's line is gold already.
  std::string_view animation, words, color = "gold";
} kWords[] = {
    {"jiesuanhengfu/", "冒险结算", "red"},
    {"yingxiongshengji/", "升级！", "red"},
    {"bossdengchang/", "首领登场", "red"},
    {"daojishikaishi/", "开始！"},
    {"jiazushengji/", "家族升级", "red"},
    {"jiazushi/", "家族的历史", "red"},
    {"dianjijixu/", "点击屏幕继续", "cream"},
    {"quanpingjingbao/", "惊动了！", "red"},
    {"yazhi/", "压制！", "lilac"},
    {"chujianbiaoji/", "新", "red"},
    {"fangjiantishi/yazhi", "练习压制"},
    {"fangjiantishi/hudun", "练习护盾"},
    {"fangjiantishi/baojing", "练习警报"},
    {"fangjiantishi/ruodian", "练习弱点"},
    {"fangjiantishi/lianji", "练习连击"},
    {"fangjiantishi/baoji", "练习暴击"},
    {"fangjiantishi/guaiwu", "点击金框施放"},
    {"fangjiantishi/mogu", "试一试运气"},
    {"zhaochukou", "找到出口"},
    {"dashoulin", "打败守卫"},
    {"jibaiguaiwu", "击败怪物"},
    {"kaibaoxiang", "打开宝箱"},
    {"ziji", "以自己为目标"},
    {"quanping", "以全场为目标"},
    {"likai", "离开房间"},
    {"gaoshipai", "查看机关"},
    {"hushui", "向湖水许愿"},
    {"yaoshui", "尝一口药剂"},
    {"baoxiang", "打开宝箱"},
    {"chouqu", "抽取卡牌"},
    {"bianji", "编辑卡组"},
    {"shanbi", "闪避", "sky"},
    {"baojidikang", "抵抗", "sky"},
    {"weimingzhong", "未命中", "steel"},
    {"mianyi", "免疫", "cream"},
    {"beikezhi", "弱点！"},
    {"kezhi", "克制"},
    {"chenggong", "成功", "red"},
    {"shibai", "失败", "steel"},
    {"difang", "敌方回合", "red"},
    {"wofang", "我方回合", "leaf"},
    {"qianghua", "强化成功", "red"},
    {"xishou", "合成成功", "red"},
    {"jingying", "star", "violet"},
    {"boss", "王", "red"},
    {"hudun", "盾", "blue"},
    {"baojing", "bell", "amber"},
    {"ruodian", "弱", "violet"},
    {"lianji", "连", "sky"},
    {"baoji", "暴击", "red"},
    {"jineng", "书", "leaf"},
};

/// How long each motion takes and how often it plays; 0 is forever.
inline constexpr struct {
  // To be found by value, not by position: the rows are not in the order of the enum. Each motion
  // has exactly one, Still included.
  Motion motion;
  // No key in kTracks lies later than this, so a longer track needs a larger number here too. A
  // track may end sooner: the ring of Appear is gone at 0.45 of 0.5 s.
  double seconds;
  // What repeats has to end as it began. The ring of Tap does not, but it is at opacity 0 at both
  // ends, so its jump in size stays unseen.
  int plays;
} kMotions[] = {
    {Motion::Idle, 1.8, 0},    {Motion::Appear, 0.5, 1},   {Motion::Enter, 0.4, 1},
    {Motion::Stay, 1.2, 1},    {Motion::Vanish, 0.45, 1},  {Motion::Pop, 0.65, 1},
    {Motion::Shake, 1.4, 0},   {Motion::Tap, 0.9, 0},      {Motion::Turn, 3, 0},
    {Motion::Circle, 3, 0},    {Motion::Flip, 0.5, 1},     {Motion::Open, 0.9, 1},
    {Motion::Strike, 0.6, 1},  {Motion::Hurt, 0.4, 1},     {Motion::Die, 0.7, 1},
    {Motion::Shut, 0.5, 1},    {Motion::Unveil, 0.5, 1},   {Motion::Pulse, 0.65, 0},
    {Motion::EdgeOn, 0.25, 1}, {Motion::Gleam, 0.35, 1},   {Motion::Linger, 4.5, 1},
    {Motion::Still, 1.8, 0},   {Motion::Blurt, 0.6, 1},    {Motion::Gather, 0.65, 1},
    {Motion::Slash, 0.65, 1},  {Motion::Stab, 0.65, 1},    {Motion::Smash, 0.65, 1},
    {Motion::Erupt, 0.65, 1},  {Motion::Descend, 0.65, 1}, {Motion::Whirl, 0.65, 1},
    {Motion::Rise, 0.65, 1},   {Motion::Crumble, 0.65, 1},
};

/// The tracks of each motion, as the animation format writes them. "sparks" are five parts on their ways out.
// clang-format off
inline constexpr struct {
  // A motion has one row for each part and track it changes: seven for Pop, none for Still.
  Motion motion;
  // A key is the time in seconds, the values and perhaps a word for the way to it. Scale takes one
  // value, or width and height; move takes x and y, turn degrees, opacity 0 to 255. In Appear,
  // [0.26,1.2,"out"] means 1.2 times the size at 0.26 s. Times must rise within a track.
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
    {Motion::Linger, "body", "scale", R"([0,1.9],[0.18,0.94,"in"],[0.3,1,"soft"])"},
    {Motion::Linger, "body", "opacity", R"([0,0],[0.14,255],[4.2,255],[4.5,0])"},
    {Motion::Blurt, "body", "scale", R"([0,1.7],[0.1,1,"in"])"},
    {Motion::Blurt, "body", "opacity", R"([0,0],[0.06,255],[0.45,255],[0.6,0])"},
    {Motion::Vanish, "body", "scale", R"([0,1],[0.45,1.35,"out"])"},
    {Motion::Vanish, "body", "opacity", R"([0,255],[0.45,0])"},
    {Motion::Vanish, "sparks", "move", R"([0,0,0],[0.45,0,66,"out"])"},
    {Motion::Vanish, "sparks", "opacity", R"([0,255],[0.45,0])"},
    {Motion::Pop, "body", "scale", R"([0,0.3],[0.18,1.12,"out"],[0.4,1,"soft"],[0.65,1.15,"in"])"},
    {Motion::Pop, "body", "opacity", R"([0,0],[0.08,255],[0.4,255],[0.65,0])"},
    {Motion::Pop, "light", "opacity", R"([0,0],[0.12,190],[0.5,0])"},
    {Motion::Pop, "ring", "scale", R"([0.05,0.2],[0.5,1.3,"out"])"},
    {Motion::Pop, "ring", "opacity", R"([0.05,220],[0.5,0])"},
    {Motion::Pop, "sparks", "move", R"([0.08,0,6],[0.6,0,74,"out"])"},
    {Motion::Pop, "sparks", "opacity", R"([0,0],[0.08,255],[0.3,255],[0.6,0])"},
    {Motion::Gather, "body", "opacity", R"([0,0])"},
    {Motion::Gather, "light", "opacity", R"([0,0],[0.35,255],[0.65,0])"},
    {Motion::Gather, "sparks", "move", R"([0,0,56],[0.4,0,4,"in"])"},
    {Motion::Gather, "sparks", "opacity", R"([0,0],[0.1,255],[0.35,255],[0.45,0])"},
    {Motion::Slash, "body", "turn", R"([0,-70],[0.16,0,"out"],[0.65,14])"},
    {Motion::Slash, "body", "scale", R"([0,0.5],[0.16,1.1,"out"],[0.65,1.2])"},
    {Motion::Slash, "body", "opacity", R"([0,255],[0.3,255],[0.55,0])"},
    {Motion::Slash, "sparks", "move", R"([0.1,0,10],[0.6,0,66,"out"])"},
    {Motion::Slash, "sparks", "opacity", R"([0,0],[0.1,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Stab, "body", "move", R"([0,-36,-60],[0.1,0,0,"in"],[0.65,6,10,"out"])"},
    {Motion::Stab, "body", "opacity", R"([0,120],[0.1,255],[0.3,255],[0.55,0])"},
    {Motion::Stab, "sparks", "move", R"([0.1,0,10],[0.6,0,66,"out"])"},
    {Motion::Stab, "sparks", "opacity", R"([0,0],[0.1,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Smash, "body", "scale", R"([0,1.7],[0.1,0.85,"in"],[0.22,1.05,"out"],[0.65,1.1])"},
    {Motion::Smash, "body", "opacity", R"([0,80],[0.1,255],[0.3,255],[0.55,0])"},
    {Motion::Smash, "ring", "scale", R"([0.1,0.4],[0.45,1.3,"out"])"},
    {Motion::Smash, "ring", "opacity", R"([0,0],[0.1,255,"jump"],[0.45,0])"},
    {Motion::Smash, "sparks", "move", R"([0.1,0,10],[0.6,0,66,"out"])"},
    {Motion::Smash, "sparks", "opacity", R"([0,0],[0.1,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Erupt, "body", "scale", R"([0,0.7,0.1],[0.16,0.95,1.15,"out"],[0.3,1.05,0.95,"soft"],[0.65,0.85,1.15])"},
    {Motion::Erupt, "body", "move", R"([0,0,-40],[0.16,0,8,"out"],[0.3,0,0,"soft"],[0.65,0,10])"},
    {Motion::Erupt, "body", "opacity", R"([0,255],[0.4,255],[0.65,0])"},
    {Motion::Erupt, "light", "opacity", R"([0,0],[0.12,220],[0.55,0])"},
    {Motion::Erupt, "sparks", "move", R"([0.12,0,10],[0.6,0,66,"out"])"},
    {Motion::Erupt, "sparks", "opacity", R"([0,0],[0.12,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Descend, "body", "move", R"([0,0,50],[0.16,0,0,"in"],[0.65,0,-10])"},
    {Motion::Descend, "body", "opacity", R"([0,0],[0.1,255],[0.4,255],[0.65,0])"},
    {Motion::Descend, "light", "opacity", R"([0,0],[0.12,220],[0.55,0])"},
    {Motion::Descend, "sparks", "move", R"([0.16,0,10],[0.6,0,66,"out"])"},
    {Motion::Descend, "sparks", "opacity", R"([0,0],[0.16,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Whirl, "body", "turn", R"([0,0],[0.65,540,"out"])"},
    {Motion::Whirl, "body", "scale", R"([0,0.3],[0.25,1,"out"],[0.65,1.15])"},
    {Motion::Whirl, "body", "opacity", R"([0,255],[0.4,255],[0.65,0])"},
    {Motion::Whirl, "sparks", "move", R"([0.2,0,10],[0.6,0,66,"out"])"},
    {Motion::Whirl, "sparks", "opacity", R"([0,0],[0.2,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Rise, "body", "move", R"([0,0,-10],[0.65,0,44,"out"])"},
    {Motion::Rise, "body", "scale", R"([0,0.4],[0.2,0.85,"out"])"},
    {Motion::Rise, "body", "opacity", R"([0,0],[0.1,255],[0.4,255],[0.65,0])"},
    {Motion::Rise, "light", "opacity", R"([0,0],[0.12,220],[0.55,0])"},
    {Motion::Rise, "sparks", "move", R"([0.1,0,10],[0.6,0,66,"out"])"},
    {Motion::Rise, "sparks", "opacity", R"([0,0],[0.1,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Crumble, "body", "scale", R"([0,0.6],[0.65,1.25,"out"])"},
    {Motion::Crumble, "body", "opacity", R"([0,255],[0.2,230],[0.65,0])"},
    {Motion::Crumble, "sparks", "turn", R"([0,0],[0.65,220])"},
    {Motion::Crumble, "sparks", "move", R"([0.02,0,10],[0.6,0,66,"out"])"},
    {Motion::Crumble, "sparks", "opacity", R"([0,0],[0.02,255,"jump"],[0.4,255],[0.6,0])"},
    {Motion::Pulse, "body", "scale", R"([0,0.94],[0.3,1.04,"soft"],[0.65,0.94,"soft"])"},
    {Motion::Shake, "body", "turn", R"([0,0],[0.1,14],[0.2,-14],[0.3,10],[0.4,-8],[0.5,0],[1.4,0])"},
    {Motion::Shake, "body", "scale", R"([0,1],[0.1,1.12],[0.5,1,"soft"],[1.4,1])"},
    {Motion::Tap, "body", "move", R"([0,0,0],[0.4,-4,-16,"soft"],[0.9,0,0,"soft"])"},
    {Motion::Tap, "ring", "scale", R"([0.4,0.1],[0.85,0.9,"out"])"},
    {Motion::Tap, "ring", "opacity", R"([0,0],[0.4,0],[0.42,230],[0.85,0])"},
    // Twelve rays of two widths look the same again after a sixth of a turn.
    {Motion::Circle, "body", "turn", R"([0,0],[3,60])"},
    {Motion::Turn, "body", "turn", R"([0,0],[3,60])"},
    {Motion::Turn, "body", "opacity", R"([0,130],[1.5,180,"soft"],[3,130,"soft"])"},
    {Motion::Turn, "light", "opacity", R"([0,120],[1.5,170,"soft"],[3,120,"soft"])"},
    {Motion::Flip, "body", "scale", R"([0,1,1],[0.25,0.02,1.06,"in"],[0.5,1,1,"out"])"},
    {Motion::Flip, "light", "opacity", R"([0.2,0],[0.35,200],[0.5,0])"},
    {Motion::EdgeOn, "body", "scale", R"([0,1,1],[0.25,0.02,1.06,"in"])"},
    {Motion::Gleam, "body", "opacity", R"([0,0])"},
    {Motion::Gleam, "light", "opacity", R"([0,220],[0.35,0])"},
    {Motion::Gleam, "sparks", "move", R"([0,0,20],[0.35,0,60,"out"])"},
    {Motion::Gleam, "sparks", "opacity", R"([0,255],[0.35,0])"},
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
inline constexpr struct {
  // Only the beginning is compared, so "chuxian" also fits longer names. No start here begins
  // another one, so at most one row fits and the order is free.
  std::string_view start;
  // Goes before Design::usual, which is only for names without a row here.
  Motion motion;
} kNames[] = {
    {"chuxian", Motion::Appear},   {"men1", Motion::Appear},
    {"zhanshi", Motion::Appear},   {"x_01", Motion::Appear},
    {"x_03", Motion::Vanish},      {"jinzhi01", Motion::Appear},
    {"jinzhi03", Motion::Vanish},  {"yaoshi_chuxian", Motion::Appear},
    {"cs", Motion::Appear},        {"a1", Motion::Appear},
    {"a2", Motion::Appear},        {"a3", Motion::Appear},
    {"a4", Motion::Appear},        {"a5", Motion::Appear},
    {"shifang", Motion::Vanish},   {"huangdong", Motion::Shake},
    {"dakai", Motion::Open},       {"kaisuo", Motion::Open},
    {"fanzhuang", Motion::EdgeOn}, {"xuanzhuang", Motion::Flip},
    {"dianji", Motion::Flip},      {"xiaoshi", Motion::Vanish},
    {"posui", Motion::Vanish},     {"jieshu", Motion::Vanish},
    {"baozha", Motion::Vanish},    {"diaoluo", Motion::Appear},
    {"fenlie", Motion::Pop},       {"bianshen", Motion::Flip},
    {"chufa", Motion::Open},       {"suo", Motion::Shake},
    {"cuowu", Motion::Shake},      {"zhengque", Motion::Open},
    {"shanguang", Motion::Gleam},  {"gongji", Motion::Strike},
    {"shoushang", Motion::Hurt},   {"siwang", Motion::Die},
    {"dusi", Motion::Die},
};

}  // namespace art
