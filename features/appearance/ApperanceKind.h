#pragma once

namespace G {

// All that tells fashion, weapon decoration and wings apart.
struct ApperanceKind {
  static const ApperanceKind kFashion, kWeaponDecoration, kDazzle;

  const char* Message;  // the type of all its notifications
  int typeId;           // on the wire and in the tables
  int ExpType;          // the point that holds all its experience
  int handbookType;
  int feature;
  int nameId, functionNameId;
  const char *mediator, *huaXingMediator;  // the names of its two controllers
  const char* huaXingTemplate;
};

}  // namespace G
