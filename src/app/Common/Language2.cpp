/*
 * Looks up the client's short texts and puts values into them. A lookup takes two steps: the
 * language in the settings selects a table, then the key selects a text in it. Some texts hold a
 * "%s", which the lookup returns untouched; the caller passes the text on to `fill` to replace it.
 */
#include "app/Common/Language2.h"

#include <unordered_map>

#include "config/Settings.h"
#include "platform/base/Concat.h"
#include "platform/base/Faults.h"

namespace app::language2 {

namespace {

using Texts = std::unordered_map<std::string_view, std::string_view>;

// The views point at string literals, which last as long as the program; text built at run time
// must not be put in here.
const Texts kChinese = {
    {"d4", "昵称不能为空"},
    {"d5", "已命名过不能重复(%s)"},
    {"d6", "昵称前不能含空格(%s)"},
    {"d7", "昵称中不能含符号字符(%s)"},
    {"d8", "昵称太短不能小于一个汉字(%s)"},
    {"d9", "昵称太长不能超过6个汉字(%s)"},
    {"d10", "昵称中有敏感字符(%s)"},
    {"d13", "信息不完整,请补充完整"},
    {"d14", "触发技能无需使用"},
    {"d15", "不能使用"},
    {"d100", "没有目标"},
    {"d102", "请选择正确的目标"},
    {"d103", "守卫的格子"},
    {"d104", "我需要先打开迷雾"},
    {"d105", "战斗中"},
    {"d106", "怪物行动中"},
    {"d107", "分裂失败"},
    {"d109", "能量不足!"},
    {"d115", "需要先使用冲动技能"},
    {"d116", "沉默中，不能使用技能"},
    {"d117", "目标格子不合法"},
    {"d120", "技能冷却中"},
    {"d122", "金币不足"},
    {"d125", "当前能量已经达到最大"},
    {"d126", "当前血量已经达到最大"},
    {"d127", "当前护盾已经达到最大"},
    {"d132", "没有足够的能量"},
    {"d133", "技能卡已破碎"},
    {"d134", "没有负面效果"},
    {"d135", "击败所有怪物解锁"},
    {"d136", "生命值已满，无法恢复"},
    {"d137", "层数已最大不能拾取"},
    {"d138", "已最大不能拾取"},
    {"j105", "已经复活过一次了"},
    {"j106", "复活道具不足"},
    {"j107", "没有选择强化材料不能强化"},
    {"j108", "没有选择装备不能分解"},
    {"j109", "金币不足"},
    {"j111", "装备强化等级已达到上限"},
    {"j114", "购买道具成功"},
    {"j121", "装备类型与职业不匹配"},
    {"j122", "体力不足"},
    {"j123", "次数不足"},
    {"j124", "强化材料不足"},
    {"j126", "没有装备不能祭祀"},
    {"j128", "功能暂时未开放"},
    {"j129", "宝石不足"},
    {"j131", "仓库空间不足"},
    {"j132", "商品已售馨"},
    {"j133", "商品购买成功"},
    {"j135", "购买体力次数用尽"},
    {"j136", "登录失败，用户名密码错误"},
    {"j137", "背包超载，不能关闭，请先清理背包"},
    {"j138", "有怪物在时，不能逃跑"},
    {"j139", "购买体力成功！"},
    {"j140", "怪物已经处于睡眠状态"},
    {"j141", "当前已到达最大关卡，不能传送"},
    {"j142", "不能进入这个房间"},
    {"j144", "碎片不足"},
    {"j152", "背包空间不足"},
    {"j153", "聊天太频繁，歇一歇"},
    {"j154", "你已经被禁言"},
    {"j157", "家族徽章不足!"},
    {"j158", "该货物已售罄。"},
    {"j159", "刷新次数已经用尽了"},
    {"j160", "没有选择职业的勇者无法进入元老会"},
    {"j162", "神秘硬币不足"},
    {"j163", "全部锁定，无法洗练"},
    {"j164", "觉醒材料不足"},
    {"j165", "守护星石不足!"},
    {"j166", "您的账号已被禁止登陆，请联系客服!"},
    {"j167", "兑换码无效"},
    {"j168", "勇者铜币不足"},
    {"j169", "请先同意用户协议和隐私协议"},
    {"j170", "版本错误，请下载新版本"},
};

// A further language needs its own table and an entry here, under the name that the settings use.
const std::unordered_map<std::string_view, const Texts*> kLanguages = {{"chinese", &kChinese}};

}  // namespace

std::string localize(std::string_view key) {
  const auto texts = kLanguages.find(settings.DEFAULT_LANGUAGE);
  // An unknown language gives empty texts without a report; only a key missing from a known
  // language is reported.
  if (texts == kLanguages.end()) return {};
  const auto text = texts->second->find(key);
  if (text != texts->second->end()) return std::string(text->second);
  reportFault(concat("There is no text with the key \"", key, "\""));
  return {};
}

std::string fill(std::string text, std::string_view value) {
  // Only the first "%s" is replaced, and a text without one comes back unchanged. The search is
  // not repeated, so a value that itself contains "%s" is put in as it is.
  if (const auto place = text.find("%s"); place != std::string::npos) text.replace(place, 2, value);
  return text;
}

}  // namespace app::language2
