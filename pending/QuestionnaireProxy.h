/*
 * One shared instance, built at the first Instance call. IsShow is false whatever SetIsHaveWelfare
 * was given.
 */
#pragma once

namespace G {

class QuestionnaireProxy {
 public:
  static QuestionnaireProxy& Instance() {
    static QuestionnaireProxy instance;
    return instance;
  }
  bool IsShow() const { return false; }
  void SetIsHaveWelfare(int /*value*/) {}
  void ShowView(int /*groupId*/) {}
  void ResponseData() {}
};

}  // namespace G
