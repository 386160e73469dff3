/*
 * Collects several independent numberings for characters: who they are, which sort of monster, how
 * they move, which number floats up and which part of the model is meant. All are plain ints and
 * most groups start again near zero, so a value has meaning only with the field it came from. The
 * compiler won't notice a constant from the wrong group.
 */
#pragma once

namespace G {

// Kinds of characters and monsters, ways to move, floating numbers and parts of a model. Each group counts anew.
struct RoleType {
  // Zero is a real kind here, so a zeroed field reads as a story role, not as unset. The numbers
  // have gaps at 4, 8 and 17, and `TREASURE` stands apart at 900.
  static constexpr int STORY_ROLE = 0;
  static constexpr int MONSTER = 1;
  static constexpr int NPC = 2;
  static constexpr int PLAYER = 3;
  static constexpr int CHEST = 5;
  static constexpr int COLLECTION = 6;
  static constexpr int AIRWALL = 7;
  static constexpr int AIRWALL_FAKE = 9;
  static constexpr int TRAJECTORY = 10;
  static constexpr int KNIGHT = 11;
  static constexpr int MIRROR = 12;
  static constexpr int ROBOT = 13;
  static constexpr int PET = 14;
  static constexpr int CASHCARRIER = 15;
  static constexpr int TYPE_CHALLENGE = 16;
  static constexpr int BUFF_POINT = 18;
  static constexpr int NEW_PET_2 = 19;
  static constexpr int TREASURE = 900;
  // A second level below `MONSTER`, counted anew: 2 is an elite here but `NPC` in the group above,
  // so check the main kind first.
  static constexpr int MONSTER_ORDINARY = 1;
  static constexpr int MONSTER_ELITE = 2;
  static constexpr int MONSTER_BOSS = 3;
  static constexpr int FLAG_MONSTER = 4;
  static constexpr int RANDOOM_BOX_MONSTER = 5;
  static constexpr int PARKOUR_EFFECT = 6;
  static constexpr int PARKOUR_AUTOBUFF = 7;
  static constexpr int BOX_ZIYUAN = 8;
  static constexpr int SCENE_EFFECT = 9;
  static constexpr int MONSTER_CLAN_BOSS = 10;
  static constexpr int DEFEND_TARGET = 11;
  static constexpr int GEAR = 12;
  static constexpr int ATMOSPHERE_NPC = 13;
  static constexpr int EVENT_COLLECTION = 14;
  // Jump stages run from 2 to 5 and the fall is 6, so a test for being in the air is the range 2
  // to 6.
  static constexpr int STATE_STAND = 0;
  static constexpr int STATE_MOVE = 1;
  static constexpr int STATE_JUMP1 = 2;
  static constexpr int STATE_JUMP2 = 3;
  static constexpr int STATE_JUMP3 = 4;
  static constexpr int STATE_JUMP4 = 5;
  static constexpr int STATE_JUMP_DOWN = 6;
  static constexpr int STATE_DIE = 7;
  // First of two sets for floating numbers. The names differ from the second set partly by case
  // alone: `BLOCK` is 7 and `Block` is 30.
  static constexpr int PLUS = 0;
  static constexpr int MINUS = 1;
  static constexpr int MINUS_PLAYER = 2;
  static constexpr int PET_MINUS = 3;
  static constexpr int CRIT = 4;
  static constexpr int WEAR = 5;
  static constexpr int WEAR_CRIT = 6;
  static constexpr int BLOCK = 7;
  static constexpr int MISS = 8;
  // Second set, spaced in tens, with a critical hit one above its base: 10 is damage to oneself,
  // 11 the critical form. Zero is damage here but `PLUS` in the first set, so mixing them swaps
  // meanings.
  static constexpr int Damage = 0;
  static constexpr int DamageCrit = 1;
  static constexpr int SelfDamage = 10;
  static constexpr int SelfDamageCrit = 11;
  static constexpr int Cure = 20;
  static constexpr int Block = 30;
  static constexpr int Dodge = 40;
  static constexpr int Through = 50;
  static constexpr int Immune = 60;
  static constexpr int Parry = 70;
  static constexpr int AVATAR_MODEL = 0;
  static constexpr int AVATAR_WEAPON = 1;
  static constexpr int AVATAR_WING = 2;
  static constexpr int AVATAR_HORSE = 3;
  // Ids of single horses, not kinds: twelve consecutive numbers up to 201003922, which fit a
  // 32-bit int.
  static constexpr int WEDDING_HORSE_LIN_XIAO = 201003911;
  static constexpr int WEDDING_HORSE_TANG_MEN = 201003912;
  static constexpr int WEDDING_HORSE__YIN_FENG = 201003913;
  static constexpr int WEDDING_HORSE__DING_CHAN = 201003914;
  static constexpr int WEDDING_HORSE__TIAN_XIU = 201003915;
  static constexpr int WEDDING_HORSE__WU_LIN = 201003916;
  // The numbered ones follow 201003916 + n, so number 6 is 201003922.
  static constexpr int WEDDING_HORSE__SHA_HUA_NV_1 = 201003917;
  static constexpr int WEDDING_HORSE__SHA_HUA_NV_2 = 201003918;
  static constexpr int WEDDING_HORSE__SHA_HUA_NV_3 = 201003919;
  static constexpr int WEDDING_HORSE__SHA_HUA_NV_4 = 201003920;
  static constexpr int WEDDING_HORSE__SHA_HUA_NV_5 = 201003921;
  static constexpr int WEDDING_HORSE__SHA_HUA_NV_6 = 201003922;
};

}  // namespace G
