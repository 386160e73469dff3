/*
 * Gives names to small numbers, such as the positions of tabs in windows, in one scoped
 * enumeration for each group. Where no value is written, the first name is 0 and each later one is
 * one more, so a name put in between shifts the numbers behind it. The names don't turn into int
 * by themselves: a caller that needs the number has to cast.
 */
#pragma once

namespace G {

// The tabs of feature windows, for those who open a window on one of them.
struct GlobalPanelEnum {
  enum class JingMaiPanelIndex { YunGongView, XiuWeiView };
  enum class ExperiencePanelIndex { EXPERIENCETASK, EXPERIENCETASKAWARD };
  enum class RolePanelIndex { RoleAttriView, MedicView, TitleView, DecorateView, ShenGong, StateLv };
  enum class ActivityPanelIndex { DegreeView, LimitedView, CampView, BattleView, AwardFindView };
  enum class SettingPanelIndex { SettingView, PersonView, ReGMView, CouponView };
  // YunGongView is 1 here but 0 in JingMaiPanelIndex, so a number cast from one must not be used
  // for the other.
  enum class WuXuePanelIndex { NeiGongAssembleView, YunGongView, XiuWeiView, StudyView, WuXueBagView, TwelveMeridians };
  enum class OpenMode { Normal, ZoomIn, WithoutPreview };
  enum class SkillPanelIndex { WAIGONGASSEMBLE, WAIGONGSKILL, STUDYVIEW, UNDERSTANDVIEW, ANGERVIEW, PARCEL };
  // Written values, not positions. WuXueUnderstandChoos has the same two, so once cast to int they
  // can't be told apart.
  enum class YunGongResult { YUNGONG = 1000, OFFLINE = 2000 };
  enum class WuXueUnderstandChoos { WUXUE = 1000, ONESTAR = 2000 };
  enum class EquipMadeIndex { Power, RefineWash, QualityUp, LevelUp, Made, Gem, WuXueSuitView };
  // The HuaXing names follow their views in the same order, three further on: FashionView is 0 and
  // FashionHuaXing 3, DazzleView 2 and DazzleHuaXing 5.
  enum class ApperancePanelIndex {
    FashionView,
    WeaponDecorationView,
    DazzleView,
    FashionHuaXing,
    WeaponHuaXing,
    DazzleHuaXing,
    FashionHandbook
  };
  enum class ArenaPanelIndex { ChallengeView, RewardView, RankView };
  enum class PetPanelIndex { Attribute, Battle, Summon, PictorialBook };
  enum class SprintPanelIndex {
    SprintServerView,
    SprintLevelView,
    SprintPowerView,
    RechargeTodayView,
    EveryDayGift,
    EveryDayTaskFinishReward
  };
  enum class RotateActivityPlanPanelIndex {
    TodayPayRank,
    GemPowerRank,
    ChongWuPowerRank,
    HunShiPowerRank,
    WuHunPowerRank,
    WuXuePowerRank,
    ZhuangBeiPowerRank,
    ZuoQiPowerRank
  };
  enum class MergeServerPanelIndex { PowerRank, Power, Buy, ActiveTask, PowerUp, Investment };
  enum class HunShiIndex { Inlay, Decompose, Exchange, Search };
  enum class CollectIndex { WuXue, Word, Carnival, CumulativeRecharge, CumulativeCost };
  enum class WuYIPanelIndex { WuYi, Compose };
  enum class Commerce { LimitTime, NewShop, Recharge };
  enum class Horse { Up, Select, Control, Master, Handbook };
  enum class ExcitingActivity {
    CumulativeRecharge,
    CumulativeCost,
    ThemeGift,
    ServerRecharge,
    OptionalGift,
    SevenLogin,
    SpecialTime,
    HuntTreasure,
    CostLeague
  };
  enum class TorvinBossIndex { waitRedeem, waitGet };
};

}  // namespace G
