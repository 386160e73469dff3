#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/OrderedMap.h"

namespace G {

// Whether the server waits for the player's answers to a group of questions.
class QuestionnaireProxy : public GameProxy, public IDataModel {
 public:
  static QuestionnaireProxy& Instance() { return Module<QuestionnaireProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override { isHaveWelfare = 0; }

  int GroupId = 0;

  bool IsShow() const { return isHaveWelfare == 1; }
  bool IsRedPoint() const { return IsShow(); }
  int IsHaveWelfare() const { return isHaveWelfare; }
  void SetIsHaveWelfare(int value);

  void ShowView(int groupId);
  void RequestData(const OrderedMap<int, std::string>& answers) const;  // by question
  void ResponseData();

 private:
  int isHaveWelfare = 0;  // 1 while it waits
};

}  // namespace G
