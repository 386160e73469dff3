/*
 * Takes one recharge product out of a config row and offers its texts through accessors. Load
 * fills the column fields, and the LOCAL_TEXT accessors then work from the ids stored there, so
 * they need a loaded row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per recharge product.
struct RechargePo {
  static constexpr char ASSET_NAME[] = "Recharge";
  static constexpr int kMoneyType = 2;  // the `type` of a plain pack of ingots

  int id = 0, KeyID = 0;
  Cell icon;
  int type = 0;
  Cell price;
  int currency = 0, titleNameId = 0, rechargeNameId = 0;
  Cell careerReward, getMoneyNum, firstReward, reward;
  int openLevel = 0, subtype = 0, num = 0, people = 0, infoId = 0, desId = 0;
  Cell recommond;
  int limitCount = 0, monthLimitCount = 0, weekLimitCount = 0, dayLimitCount = 0;
  Cell remark;
  int isShow = 0;
  Cell appleID1, appleID2, androidID, coolpad, lenovo;

  // ReadRow gets no column names, so the order of the arguments decides which field a cell lands
  // in. bFirstCharge and bBuy are not passed: they are no columns and keep their initial true and
  // false through a load.
  void Load(const F::Cells* row) {
    ReadRow(row, id, KeyID, icon, type, price, currency, titleNameId, rechargeNameId, careerReward, getMoneyNum,
            firstReward, reward, openLevel, subtype, num, people, infoId, desId, recommond, limitCount, monthLimitCount,
            weekLimitCount, dayLimitCount, remark, isShow, appleID1, appleID2, androidID, coolpad, lenovo);
  }

  LOCAL_TEXT(titleName, titleNameId)
  LOCAL_TEXT(rechargeName, rechargeNameId)
  LOCAL_TEXT(des, desId)

  bool bFirstCharge = true, bBuy = false;
};

}  // namespace G
