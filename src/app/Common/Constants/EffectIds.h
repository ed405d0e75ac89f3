#pragma once

namespace app {

/// The effects that several screens play. An effect that one screen plays is named there, as a constant
/// with its value from `dbEID`.
struct EffectId {
  enum Row : int {
    Finger = 33,
    Badge = 34,  ///< "chuxian", then "huangdong"
    SmallBadge = 37,
    Hint = 41,  ///< one clip for each hint of a room or the card pack
    Sparkle = 43,
    StoryMark = 44,
    Healing = 50,
    RewardChest = 54,  ///< "chixu", "dakai"
    ButtonGlow = 71,
    HelpShake = 92,
    TapToContinue = 140,
    Transition = 147,  ///< "kaichang", "jiwshu"
    LockMark = 150,
    Puff = 155,            ///< something leaves the board
    EquipHighlight = 162,  ///< "beibaolan" on a piece in the pack, "zhuangbeilan" on its slot
    MonsterAlarm = 193,
    ScreenAlarm = 194,
    HitMark = 275,
    CardBack = 276,  ///< "chuxian", "daiji", "fanzhuang", "shanguang"
    LockWarning = 353,
    Countdown = 354,
    Explosion = 410,
    Cast = 5010,
    Impact = 7002,
  };
};

// clang-format off
/// Rows of the image table that name an effect animation: the number in the name is the row.
/// They are plain numbers, since the data sheets name effects by the same rows. Not all are in use.
struct dbEID {
  enum Row : int {
    ID_1 = 1, ID_2 = 2, ID_3 = 3, ID_4 = 4, ID_5 = 5, ID_6 = 6, ID_7 = 7, ID_8 = 8, ID_9 = 9, ID_10 = 10,
    ID_11 = 11, ID_12 = 12, ID_13 = 13, ID_14 = 14, ID_15 = 15, ID_16 = 16, ID_17 = 17, ID_18 = 18,
    ID_19 = 19, ID_20 = 20, ID_21 = 21, ID_22 = 22, ID_23 = 23, ID_24 = 24, ID_25 = 25, ID_26 = 26,
    ID_27 = 27, ID_28 = 28, ID_29 = 29, ID_30 = 30, ID_31 = 31, ID_32 = 32, ID_33 = 33, ID_34 = 34,
    ID_37 = 37, ID_41 = 41, ID_42 = 42, ID_43 = 43, ID_44 = 44, ID_45 = 45, ID_55 = 55, ID_67 = 67,
    ID_68 = 68, ID_70 = 70, ID_71 = 71, ID_73 = 73, ID_74 = 74, ID_75 = 75, ID_76 = 76, ID_77 = 77,
    ID_79 = 79, ID_80 = 80, ID_81 = 81, ID_83 = 83, ID_87 = 87, ID_88 = 88, ID_89 = 89, ID_92 = 92,
    ID_96 = 96, ID_98 = 98, ID_99 = 99, ID_101 = 101, ID_102 = 102, ID_105 = 105, ID_111 = 111, ID_113 = 113,
    ID_114 = 114, ID_118 = 118, ID_121 = 121, ID_140 = 140, ID_147 = 147, ID_150 = 150, ID_155 = 155,
    ID_162 = 162, ID_164 = 164, ID_176 = 176, ID_179 = 179, ID_180 = 180, ID_184 = 184, ID_185 = 185,
    ID_187 = 187, ID_188 = 188, ID_189 = 189, ID_193 = 193, ID_194 = 194, ID_197 = 197, ID_199 = 199,
    ID_260 = 260, ID_264 = 264, ID_266 = 266, ID_271 = 271, ID_272 = 272, ID_275 = 275, ID_276 = 276,
    ID_278 = 278, ID_279 = 279, ID_280 = 280, ID_281 = 281, ID_282 = 282, ID_283 = 283, ID_289 = 289,
    ID_290 = 290, ID_292 = 292, ID_294 = 294, ID_295 = 295, ID_299 = 299, ID_353 = 353, ID_354 = 354,
    ID_365 = 365, ID_366 = 366, ID_367 = 367, ID_410 = 410, ID_411 = 411, ID_412 = 412, ID_456 = 456,
    ID_458 = 458, ID_460 = 460, ID_512 = 512, ID_513 = 513, ID_514 = 514, ID_517 = 517, ID_518 = 518,
    ID_522 = 522, ID_523 = 523, ID_3016 = 3016, ID_3601 = 3601, ID_3603 = 3603, ID_5002 = 5002,
    ID_5006 = 5006, ID_5007 = 5007, ID_5008 = 5008, ID_5010 = 5010, ID_7512 = 7512, ID_7513 = 7513,
    ID_7526 = 7526,
  };
};
// clang-format on

}  // namespace app
