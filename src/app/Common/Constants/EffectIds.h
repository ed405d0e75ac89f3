#pragma once

namespace app {

/// The effects that several screens play. An effect that one screen plays is named there, or taken from
/// `dbEID`.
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
    Puff = 155,  ///< something leaves the board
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
/// They are plain numbers, since the data sheets name effects by the same rows.
struct dbEID {
  enum Row : int {
    ID_42 = 42, ID_44 = 44, ID_45 = 45, ID_55 = 55, ID_67 = 67, ID_68 = 68, ID_73 = 73, ID_74 = 74,
    ID_75 = 75, ID_76 = 76, ID_77 = 77, ID_79 = 79, ID_83 = 83, ID_87 = 87, ID_88 = 88, ID_89 = 89,
    ID_96 = 96, ID_98 = 98, ID_99 = 99, ID_101 = 101, ID_102 = 102, ID_105 = 105, ID_111 = 111, ID_113 = 113,
    ID_114 = 114, ID_118 = 118, ID_121 = 121, ID_162 = 162, ID_164 = 164, ID_176 = 176, ID_179 = 179,
    ID_180 = 180, ID_185 = 185, ID_187 = 187, ID_188 = 188, ID_189 = 189, ID_199 = 199, ID_264 = 264,
    ID_266 = 266, ID_271 = 271, ID_272 = 272, ID_278 = 278, ID_279 = 279, ID_280 = 280, ID_281 = 281,
    ID_282 = 282, ID_283 = 283, ID_289 = 289, ID_290 = 290, ID_292 = 292, ID_295 = 295, ID_365 = 365,
    ID_366 = 366, ID_411 = 411, ID_412 = 412, ID_456 = 456, ID_458 = 458, ID_460 = 460, ID_512 = 512,
    ID_513 = 513, ID_514 = 514, ID_517 = 517, ID_518 = 518, ID_522 = 522, ID_523 = 523, ID_3016 = 3016,
    ID_3601 = 3601, ID_3603 = 3603, ID_5002 = 5002, ID_5008 = 5008, ID_7526 = 7526,
  };
};
// clang-format on

}  // namespace app
