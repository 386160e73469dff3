/*
 * Names the nodes of the main screen by their paths and keeps the state its parts share. A path
 * with slashes leads through named parents, while a bare name such as "BtnMall" says nothing about
 * where the button sits, so the lookup must start from the right parent or search deeper. The
 * state is static and exists once per program, so it outlives any single screen. Calling `Reset`
 * returns all of it to its starting values, which keeps a new screen from acting on what the
 * former one left.
 */
#pragma once

#include "util/Names.h"

namespace engine {
// A forward declaration is enough to name the type here; code that uses members of the node must
// include its definition.
class SceneNode;
}

namespace G {

// The two `MOVING_` values cover the time in which the screen is neither in nor out. Testing for
// `!= IN_SCREEN` therefore also matches a screen still sliding in, and `NONE`, the state before
// anything is set.
enum class MainUIState { NONE, IN_SCREEN, OUT_SCREEN, MOVING_IN, MOVING_OUT };
// `IN_ANIMATION` stands for a switch under way and doesn't tell which side it will end on.
enum class MainUIRightBottomToggleState { NONE, IN_SKILL, IN_GROWTH, IN_ANIMATION };

// Buttons and panels below the main screen's root, and what its parts share.
struct MainUIAddtionType {
  // Paths must match the node names letter by letter, including odd spellings and the space in
  // "Scroll View"; a renamed node in the layout needs the same change here.
  static constexpr char DECORATOR_NEWTASKMINI[] = "LeftCenter/NewTaskMiniPanel";
  static constexpr char BTN_ACTIVITY_CENTER[] = "BtnActivityCenter";
  static constexpr char BTN_MALL[] = "BtnMall";
  static constexpr char BTN_SCORE_STORE[] = "BtnBusiness";
  static constexpr char BTN_WELFARE[] = "BtnWelfare";
  static constexpr char BTN_MONTH_CARD[] = "BtnMonthCard";
  static constexpr char BTN_GUILD_DRAGON[] = "BtnGuildDragon";
  static constexpr char BTN_FIRST_CHARGE[] = "BtnFirstCharge";
  static constexpr char BTN_WEEKEND_REWARD[] = "BtnWeekendReward";
  static constexpr char BTN_NEW_SERVER[] = "BtnNewServerChargeActivity";
  static constexpr char BTN_LUCKY_ROUND_TABLE[] = "BtnLuckyRoundTable";
  static constexpr char BTN_ONLINE_REWARD[] = "BtnOnlineReward";
  static constexpr char BTN_SURVEY[] = "BtnSurvey";
  static constexpr char BTN_GROWTH_TASK[] = "BtnGrowthTask";
  static constexpr char BTN_CHARGE_SEVENDAY[] = "BtnSevenDay";
  static constexpr char BTN_ROLE[] = "BtnRole";
  static constexpr char BTN_WUXUE[] = "BtnWuxue";
  static constexpr char BTN_SKILL[] = "BtnSkill";
  static constexpr char BTN_FORGE[] = "BtnForge";
  static constexpr char BTN_GUILD[] = "BtnGuild";
  static constexpr char BTN_BOSS[] = "BtnBoss";
  static constexpr char BTN_MODEL[] = "BtnModel";
  static constexpr char BTN_WEAPON[] = "BtnWeapon";
  static constexpr char BTN_DAZZLE[] = "BtnDazzle";
  // Same value as `BTN_HORSE` below. The two can't be told apart by name, so only the node from
  // which the search starts can separate them.
  static constexpr char BTN_MODEL_HORSE[] = "BtnHorse";
  static constexpr char BTN_EQUIP_GROUP[] = "BtnEquipGroup";
  static constexpr char BTN_ARENA[] = "BtnEquipArena";
  static constexpr char BTN_RANK[] = "BtnRank";
  // `BTN_GHOSTSTONE` ends in the same "BtnSoul" but gives the full path through the growth group;
  // a search by bare name could meet either.
  static constexpr char BTN_SOUL[] = "BtnSoul";
  static constexpr char BTN_HUNSHI[] = "BtnHunShi";
  static constexpr char BTN_WUYI[] = "BtnWuYi";
  static constexpr char BTN_HORSE[] = "BtnHorse";
  static constexpr char btnAdjustCam[] = "BtnAdjustView";
  static constexpr char Btn_Answer_Question[] = "CenterBottom/Scroll View/BG/BtnTakePhoto/BtnAnswerQuestion";
  static constexpr char Btn_Bagpack[] = "BtnBagpack";
  static constexpr char BTN_TASK[] = "OtherEntrysTemplate/Group/BtnTask";
  static constexpr char BTN_ATTRIBUTE[] = "OtherEntrysTemplate/Group/BtnAttribute";
  static constexpr char BTN_BUSINESS[] = "OtherEntrysTemplate/Group/BtnBusiness";
  static constexpr char BTN_GIFT[] = "OtherEntrysTemplate/Group/BtnGift";
  static constexpr char BTN_CHARGE[] = "OtherEntrysTemplate/Group/BtnCharge";
  static constexpr char BTN_SETTING[] = "GrowthEntrysTemplate/Group/BtnSetting";
  static constexpr char BTN_GHOSTSTONE[] = "GrowthEntrysTemplate/Group/BtnSoul";
  static constexpr char BTN_DRAW[] = "OtherEntrysTemplate/Group/BtnDraw";
  static constexpr char BTN_HERO[] = "GrowthEntrysTemplate/Group/BtnHero";
  static constexpr char BTN_HERO_RECRUIT[] = "GrowthEntrysTemplate/Group/BtnHeroRecruit";
  static constexpr char BTN_HOLY_BOOK[] = "GrowthEntrysTemplate/Group/BtnHolyBook";
  static constexpr char BTN_CHARACTER[] = "GrowthEntrysTemplate/Group/BtnCharacter";
  static constexpr char BTN_LEGEND[] = "GrowthEntrysTemplate/Group/BtnLegend";
  static constexpr char BTN_PET[] = "topBtnLayout/BtnPet";
  static constexpr char BTN_MAIN_INTERACTION[] = "CenterBottom/Scroll View/BG/BtnSocial";
  static constexpr char BTN_MAIN_PHONE[] = "CenterBottom/Scroll View/BG/BtnTakePhoto";
  static constexpr char BTN_MAIN_AUTO_ATTACK[] = "CenterBottom/Scroll View/BG/BtnAutoAttack";
  static constexpr char BTN_MAIN_GUILD[] = "CenterBottom/Scroll View/BG/BtnGuild";
  static constexpr char TXT_PET_LV[] = "topBtnLayout/PetLv";
  static constexpr char BTN_SKILL_GENRE[] = "BtnOpenSwitchGenre";
  static constexpr char BTN_MADICINE[] = "RightBottom/Root/BtnHPAdd";
  static constexpr char BTN_TAKE_REWARD[] = "RightBottom/Root/BtnSystemOpen";
  static constexpr char BTN_GROW_UP[] = "topBtnLayout/BtnGrowUp";
  static constexpr char BTN_SOCIAL[] = "OtherEntrysTemplate/Group/BtnSocial";
  // Equal to `Btn_Answer_Question` above, so a change to one must be made to both. The button is a
  // child of `BTN_MAIN_PHONE`, and hiding that parent hides this one too.
  static constexpr char BTN_ANSWER_QUESTION[] = "CenterBottom/Scroll View/BG/BtnTakePhoto/BtnAnswerQuestion";
  static constexpr char BTN_FRIEND[] = "CenterBottom/BtnFriend";
  static constexpr char BTN_NEW_HELP[] = "CenterBottom/Scroll View/BG/BtnAutoTeamHelp";
  static constexpr char BTN_SELL[] = "CenterBottom/BtnSell";
  // These four are plain identifiers equal to their own names, not paths, so looking them up as
  // nodes by path isn't what they are for.
  static constexpr char MainPart_MAIN_UI_RAW_1[] = "MainPart_MAIN_UI_RAW_1";
  static constexpr char MainPart_MAIN_UI_RAW_2[] = "MainPart_MAIN_UI_RAW_2";
  static constexpr char MainPart_MAIN_UI_RAW_BAG[] = "MainPart_MAIN_UI_RAW_BAG";
  static constexpr char MainPart_MAIN_UI_CENTERBOTTOM[] = "MainPart_MAIN_UI_CENTERBOTTOM";
  // The path is `BTN_FRIEND` plus "/RedPoint"; moving the button means editing both strings.
  static constexpr char RED_POINT_FRIEND[] = "CenterBottom/BtnFriend/RedPoint";
  static constexpr char RED_POINT_SELL[] = "OtherEntrysTemplate/Group/BtnSell/RedPoint";

  // Null at the start and again after `Reset`, so test it before use. It is a static reference, so
  // it stays set after the screen that filled it has gone, until something assigns it anew.
  static inline Ref<engine::SceneNode> btnBackPackAnchor;
  static inline Vector3 btnBackPackPos;
  // The one flag that starts as true; clearing all flags to false would not equal a fresh start.
  static inline bool isShow = true;
  static inline bool loadingFinish = false;
  static inline MainUIState mainUIState = MainUIState::NONE;
  static inline MainUIRightBottomToggleState mainUIRightBottomToggleState = MainUIRightBottomToggleState::NONE;

  // Repeats the initial values of the fields above by hand, so a new shared field must be added
  // here as well, or its old value carries over. It assigns directly and sends no message:
  // listeners to `MAIN_UI_STATE_CHANGE` don't learn of it from here.
  static void Reset() {
    btnBackPackAnchor = nullptr;
    btnBackPackPos = {};
    isShow = true;
    loadingFinish = false;
    mainUIState = MainUIState::NONE;
    mainUIRightBottomToggleState = MainUIRightBottomToggleState::NONE;
  }
};

}  // namespace G
