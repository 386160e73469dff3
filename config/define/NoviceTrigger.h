/*
 * Names the numbers that start walkthrough steps, so the sender and the step's configuration agree
 * on one value. They rise but are sparse, and are identifiers, not a sequence to step through.
 */
#pragma once

namespace G {

// What starts a step of the walkthrough: the body of "START_DO_NOVICE".
struct NoviceTrigger {
  static constexpr int EnterTaskSkillLvUp = 8;
  static constexpr int ClickButtonFunctionPanel1 = 9;
  static constexpr int ClickButtonFunctionPanel2 = 21;
  static constexpr int OnCommerceSystemOpen = 24;
  static constexpr int OnClickButtonSystem = 46;
  static constexpr int OnClickButtonSystem2 = 52;
  static constexpr int OPEN_USE_MEDICINE = 56;
  static constexpr int OPEN_BUYPANEL = 58;
  static constexpr int OnClickButtonSystem3 = 62;
  static constexpr int OnClickRotateBtn = 85;
  static constexpr int OnEnterFirstScene = 99;
  // The suffix doesn't yield the number: 1 and 2 are 162 and 172, but 3 is 202. There is no 8, and
  // 10 is 314.
  static constexpr int OnRotateBtnOpen1 = 162;
  static constexpr int OnRotateBtnOpen2 = 172;
  static constexpr int OnRotateBtnOpen3 = 202;
  static constexpr int OnRotateBtnOpen4 = 212;
  static constexpr int OnRotateBtnOpen5 = 222;
  static constexpr int OnRotateBtnOpen6 = 232;
  static constexpr int OnRotateBtnOpen7 = 242;
  static constexpr int OnFirstDoFuben = 261;
  static constexpr int OnRotateBtnOpen9 = 302;
  static constexpr int OnRotateBtnOpen10 = 314;
  static constexpr int OnBattleTips = 344;
  static constexpr int OnNewPeopleTask1 = 391;
  // From here the names carry the number itself, so both change together.
  static constexpr int Dress412 = 412;
  static constexpr int ZJ_442 = 442;
  static constexpr int XG_446 = 446;
};

}  // namespace G
