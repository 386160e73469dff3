#pragma once

#include "config/Record.h"

namespace G {

// One row per quest.
struct NewTaskPo {
  static constexpr char ASSET_NAME[] = "NewTask";

  int id = 0, nameId = 0, taskDescId = 0, taskMode = 0, quality = 0, minLv = 0, maxLv = 0, career = 0, noticeId = 0;
  Cell taskStartDialog, taskEndDialog, taskAwardId, taskDropId, taskDropId2, taskAwardicon, iconAwardID, iconAwardID2;
  int taskType = 0, taskCondition = 0, taskCondtionNum = 0, para1 = 0;
  Cell para2, para3;
  int popLineEvt = 0, showtextId = 0, activeLv = 0, activeExp = 0;
  Cell activeTasks;
  int isAuto = 0, isAutoSubmit = 0, isAutoExec = 0, startNpcId = 0, endNpcId = 0, HuoDongID = 0, storyID = 0,
      remember = 0;
  Cell showNpcList;
  int canGiveUp = 0;
  Cell changeResource, followNpcId;
  int flyWay = 0;
  Cell knightIslandRate;
  int showFinish = 0;
  Cell workIcon;
  int buffId = 0, workAnimationId = 0, isWorkHide = 0, workEff = 0, workActionEff = 0, workResId = 0;
  Cell npcHideList;
  int orderNum = 0, Camp = 0, CampScene = 0, isNoticeAuto = 0, isShowTask = 0, flyShoes = 0, refreshType = 0,
      labelType = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, taskDescId, taskMode, quality, minLv, maxLv, career, noticeId, taskStartDialog,
            taskEndDialog, taskAwardId, taskDropId, taskDropId2, taskAwardicon, iconAwardID, iconAwardID2, taskType,
            taskCondition, taskCondtionNum, para1, para2, para3, popLineEvt, showtextId, activeLv, activeExp,
            activeTasks, isAuto, isAutoSubmit, isAutoExec, startNpcId, endNpcId, HuoDongID, storyID, remember,
            showNpcList, canGiveUp, changeResource, followNpcId, flyWay, knightIslandRate, showFinish, workIcon, buffId,
            workAnimationId, isWorkHide, workEff, workActionEff, workResId, npcHideList, orderNum, Camp, CampScene,
            isNoticeAuto, isShowTask, flyShoes, refreshType, labelType);
  }
};

}  // namespace G
