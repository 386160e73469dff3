#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"
#include "ui/widgets/Claim.h"
#include "util/ExactTimeRecord.h"
#include "util/OrderedMap.h"

namespace G {

struct GrowTaskPo;

// A growth task.
struct ChengZhangRengWuVo {
  static constexpr int kFinished = 1;

  int taskId = 0, finishState = 0;
  int rewardStat = 0;  // 0 until it is taken
  int finishNum = 0;

  bool IsFinished() const { return finishState == kFinished; }
  Claim Reward() const { return rewardStat != 0 ? Claim::Taken : IsFinished() ? Claim::Ready : Claim::NotYet; }
};

// A chapter of them.
struct ChengZhangZhangJieVO {
  int subtitlesId = 0, open = 0;
  int rewardState = 0;  // 1 while the chapter's own reward may still be taken
  std::vector<ChengZhangRengWuVo> ChengZhangVoList;
};

// The growth tasks, whose chapters the server opens one by one, and the boxes that their score earns.
class ChengZhangProxy : public ModelProxy {
 public:
  enum : int { kBoxReward = -1, kTaskReward = 1, kChapterReward = 2 };

  static Ref<ChengZhangProxy> Instance() { return EmberFacade::Proxy<ChengZhangProxy>(); }
  ChengZhangProxy() : ModelProxy("ChengZhangProxy") {}
  void Reset() override;

  OrderedMap<int, ChengZhangZhangJieVO> AllData;  // in the order in which they first came

  // The catalogue, out of the tables; its maps go by a chapter's place in it.
  std::vector<Row<GrowTaskPo>> GTPList;
  std::vector<int> GrrowUpId;
  std::map<int, std::string> GrowTaskNameDic, GrowTaskShoWLv;
  void initZhangJieData();
  std::vector<Row<GrowTaskPo>> Boxes() const;  // of no chapter: what the score earns

  bool IsOpen(int chapter) const;
  ChengZhangRengWuVo TaskOf(int chapter, int taskId) const;
  Claim ChapterReward(int chapter) const;  // once all its tasks are finished
  bool HasReward(int chapter) const;       // of the chapter or of one of its tasks

  void isHaveRedPoint() const;  // of any task: answers by a notification
  int getScore() const { return _score; }
  const std::vector<int>& getTaskIdList() const { return _taskIdList; }  // the boxes taken
  int getLeftTime() const;

  static void ResponsLingQuData(int subtitlesId, int type, int taskId);  // asks for a reward

  // From the server.
  void SetChengZhangData(ChengZhangZhangJieVO chapter);
  void UpdateData(int taskId);  // it is finished
  void UpdateOneTask(const ChengZhangRengWuVo& task);
  void SetLingQuData(int subtitlesId, int type, int taskId);
  void updateRewadBoxInfo(int score, std::vector<int> taskIdList, int leftTime);
  void updateRewadTask(int taskId);

 private:
  static std::string TakenKey(int chapter);
  void ClearCatalogue();
  static bool HasTaskReward(const ChengZhangZhangJieVO& chapter);
  void InEachChapter(int taskId, const std::function<void(ChengZhangRengWuVo&)>& change);

  int _score = 0;
  std::vector<int> _taskIdList;
  ExactTimeRecord boxesEnd_;
};

}  // namespace G
