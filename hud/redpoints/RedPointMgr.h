#pragma once

#include "framework/DataModelManager.h"
#include "util/Singleton.h"

namespace G {

// The dot that tells the player that something waits behind a button or a tab.
struct RedPoint {
  int id = 0;
  bool isActive = false;
  std::vector<int> refPoints;  // its children
  int referencedPoint = 0;     // its parent, if it has one
};

// All red points, in one tree. A feature decides its leaves; a parent is lit while one of its children is.
// An id that names no point is ignored everywhere.
class RedPointMgr : public Object, public IDataModel, public Singleton<RedPointMgr> {
 public:
  static void Init();
  void Reset() override;

  // After a change of data. A leaf is checked half a second after the last of these calls, a parent at once.
  // A point whose feature is closed stays as it is.
  static void UpdatePoint(int id);
  static void CheckRefPoint(int id);  // updates its children
  static void UpdateAll();
  static void UpdateRedByOpenId(int openId);
  // For a state that the caller has worked out. Of a leaf with a check it holds until the next UpdatePoint.
  static void SetUpdate(int id, bool state);

  static bool IsRedPointActive(int id);
  static Ptr<RedPoint> GetRedPointById(int id);
  static bool CheckState(int id);  // whether it would be lit now

  static void SetActive(int id, bool value);  // tells nobody
  static void NoticeItem(int id);             // tells the listeners
  static void PushPoint(int id);              // tells the listeners and the parent

  // Building the tree.
  static void LinkRedOpen(int redId, int openId);  // the first link of a point holds
  static void AddPoint(int id, std::vector<int> refPoints);
  static void BuildRefRelation();

  Event<const RedPoint&> redPointStateChange;  // may be raised without a change

 private:
  static constexpr char TIMER_CHECK_RED_POINT_KEY[] = "RedPointMgr.CheckRedPoint_";
  static constexpr float kCheckDelay = 0.5f;

  static bool IsGateOpen(int id);
  static bool AnyChildActive(const RedPoint& point);
  static void CheckLeaf(int id);
  static void Change(const RedPoint& point, bool active);

  std::map<int, Ptr<RedPoint>> _dicReds;
  std::map<int, int> _dicRedOpen;  // point to feature
};

}  // namespace G
