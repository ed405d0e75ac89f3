#pragma once

namespace app {

/// Rows of the skill sheet that several parts know by name, or that change the hero's numbers.
struct SkillId {
  enum Row : int {
    // Passives of the professions
    MediumArmourDodge = 37,
    WeaponMagic = 41,
    LightArmourMagic = 42,
    BurnAndFrostMagic = 45,
    HeavyArmourShield = 47,
    HeavyArmourCounter = 49,
    MediumArmourCrit = 52,
    ShieldMagic = 56,
    HeavyArmourRegained = 57,
    // Cards
    IceBreaker = 138,  ///< strikes only a frozen monster
    TidyUp = 210,      ///< ends the cooldown of other cards
    FollowUp = 226,    ///< may ask for one more attack
    EchoOfLight = 333,
    WaterMirror = 337,
    Judgement = 339,
    GrowingBolder = 346,  ///< gets cheaper with each kill in a row
    MoreAttack = 350,
    Balance = 354,      ///< cast on the whole screen, and only while a monster is frozen
    BloodShadow = 355,  ///< aimed at the hero or a monster; adds to his crit
    MoreMagic = 362,
    MoreEnergy = 366,
    MoreShieldRegained = 367,
    MoreDodge = 374,
    MoreCounter = 380,
    // Talents
    MoreHp = 555,
    Reverence = 570,  ///< raises what a shrine gives
    // Skills of monsters
    Sleep = 699,
    HardShell = 751,     ///< does what `BuffId::Plating` does
    DragonBreath = 835,  ///< uses up the dragon scales on the board
  };
};

}  // namespace app
