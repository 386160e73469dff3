#pragma once

#include "features/role/TitleVo.h"
#include "framework/ModelProxy.h"

namespace G {

struct ItemVO;

// The titles that the player owns, and which one is worn. Only the server's answers change them.
class TitleViewProxy : public ModelProxy {
 public:
  TitleViewProxy() : ModelProxy("TitleViewProxy") {}
  void Reset() override;

  std::vector<Ptr<TitleVo>> titles;  // in the order received
  int nowTitleID = 0;                // `id` of the worn one, or 0

  std::int64_t CalcPowers() const;
  std::vector<Row<TitelPo>> GetHasTitles() const;             // best quality first
  std::vector<Row<TitelPo>> GetTitlesByTabID(int tab) const;  // owned first, then by quality
  int TitleState(Row<TitelPo> row) const;                     // 1 when owned, else 0
  Ptr<TitleVo> getTitleVoByID(int id) const;
  Ptr<TitleVo> GetTitleVoByTitleID(int titleId) const;
  std::vector<Ptr<TitleVo>> getTitleDataListByQuality(int q) const;
  static bool isShowRedTitle() { return false; }  // new titles bear `checkNew` instead

  static void RequestLoadTitle(int id);
  static void RequestUnloadTitle(int id);
  static void RequestCheckInTitles();
  static void CheckUse(const Ptr<ItemVO>& item);  // an item that grants a title is used as soon as it arrives

  void putTitles(std::vector<Ptr<TitleVo>> list) { titles = std::move(list); }
  void putTitle(const Ptr<TitleVo>& vo);
  void delTitle(int id);
  void checkIn();
};

}  // namespace G
