/*
 * Gives the kinds of items, their sub-kinds and a few kinds of views as scoped enums with fixed
 * numbers. An item is classified in two steps: its main kind says which sub-kind enum its second
 * number belongs to, so a sub-kind means nothing alone. Scoped enums don't turn into ints by
 * themselves, so two comparison operators at the end bridge to the plain numbers that tables hold.
 */
#pragma once

namespace G {

// Kinds that the tables and the server number.
struct CommonEnum {
  // The numbers have gaps (5, 8 and 10 are unnamed), so they can't serve as a dense index, and a
  // table value may match no enumerator.
  enum class ItemType {
    None = 0,
    Prop = 1,
    Equipment = 2,
    Resource = 3,
    SoulStone = 4,
    WuXue = 6,
    Stone = 7,
    PetItem = 9,
    Artifact = 11,
  };

  // Positions of equipment: the sub-kinds of `Equipment`.
  enum class EquipmentSubType {
    // Starts at 1, so a zeroed field is no position; an array indexed by it needs nine places or a
    // shift by one.
    arms = 1,
    clothes = 2,
    Leggings = 3,
    Helmet = 4,
    Shoe = 5,
    Ring = 6,
    Waist = 7,
    Necklace = 8,
  };

  // The sub-kinds of `Prop`.
  enum class PropSubType {
    // Values run in two blocks, 1 to 48 and 101 to 143, with `Other` at 99 between them and some
    // numbers unnamed, such as 105, 133 and 136. `SoulStone` is 35 here but 4 in `ItemType`.
    StrengtheningStone = 1,
    gourd = 2,
    Aquarius = 3,
    Universalbag = 4,
    Randomstrengtheningstone = 5,
    Meltingofcaststone = 6,
    Bloodreturningdrugs = 7,
    Bloodpoolmedicine = 8,
    Resources = 9,
    Mingwen = 10,
    Consumables = 11,
    MaterialScience = 12,
    Petexperience = 13,
    PetXilian = 14,
    Petqualification = 15,
    Petskills = 16,
    gemstone = 17,
    Gift = 18,
    Pet = 19,
    Gift2 = 20,
    Lifeskills = 21,
    TricksPoint = 22,
    Practicefruit = 23,
    RedBag = 24,
    Ding = 25,
    Horn = 26,
    Experience = 27,
    Resourcerecovery = 28,
    Make = 29,
    treasureMap = 30,
    DoubleExp = 31,
    FashionMaterial = 32,
    Cheats = 33,
    RenqiGifts = 34,
    SoulStone = 35,
    Plant = 36,
    BotWine = 37,
    ColorStone = 38,
    MeltingStone = 39,
    WuXueJingYao = 40,
    ShiHuoJing = 41,
    LinQiaoChui = 42,
    ShanElin = 43,
    DaizhongT = 44,
    SoulIndiv = 45,
    LangHao = 46,
    PetPiece = 47,
    TorvinRecruit = 48,
    Other = 99,
    WaiGongWuXue = 101,
    NeiGongWuXue = 102,
    neiliMedic = 103,
    Food = 104,
    Appearance = 106,
    TwelveMeridians = 107,
    Shengong = 108,
    JingMaiTuPu = 109,
    NeiMenTiaoZhan = 110,
    WuXueXinDe = 111,
    TuPoDan = 112,
    GemMeterial = 113,
    ItemTreasureChest = 114,
    PetLevelUpItem = 115,
    PetUnlockItem = 116,
    PetRankItem = 117,
    WuXueSuit = 118,
    Horse = 119,
    EquipGroup = 120,
    PetSummon = 121,
    EquipRefine = 122,
    EquipWash = 123,
    Anger = 124,
    SoulActivtion = 125,
    SoulUp = 126,
    Photo = 127,
    Pop = 128,
    WuYi = 129,
    AoYi = 130,
    WuYiItem = 131,
    HorseUp = 132,
    ArtifactLvUp = 134,
    ArtifactTuPo = 135,
    WuXueFragment = 137,
    MiJiCanJuan = 138,
    HunShiDraw = 139,
    EquipQualityUp = 140,
    EquipLevelUp = 141,
    SelectTreasure = 142,
    ZhengJingUp = 143,
  };

  enum class GemType {
    Red = 1,
    Yellow = 2,
    Green = 3,
    Blue = 4,
  };

  // Zero means `All`, and `None` is 4, so a zero-initialised value selects everything, not
  // nothing.
  enum class ParcelType {
    All = 0,
    Equipment = 1,
    Consume = 2,
    Other = 3,
    None = 4,
  };

  enum class BagPackType {
    None = 0,
    ParcelView = 1,
    WarehouseView = 2,
    MedicamentView = 3,
    StoveView = 4,
  };

  // Counts from 0, one below `QualityType`: green is 1 here and 2 there, so convert by subtracting
  // 1.
  enum class SellOrDecomposeType {
    White = 0,
    Green = 1,
    Blue = 2,
  };

  enum class LoadingType {
    none = 0,
    scene = 1,
    custom = 2,
  };
};

// Tables and items hold these kinds as plain numbers.
constexpr bool operator==(int number, CommonEnum::ItemType kind) { return number == static_cast<int>(kind); }
// With a table value of 35, comparing to `PropSubType::SoulStone` is true and to
// `ItemType::SoulStone` false. The int goes on the left; the reversed order compiles only from
// C++20 on. The other enums have no such operator and need a cast.
constexpr bool operator==(int number, CommonEnum::PropSubType kind) { return number == static_cast<int>(kind); }

}  // namespace G
