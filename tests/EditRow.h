#pragma once

#include "config/StaticGroup.h"

// A row of the content, to be changed for the rest of the test: EditRow<ScenePo>(201001).mapLv = 30.
template <class Record>
Record& EditRow(int id) {
  return const_cast<Record&>(*G::Find<Record>(id));
}
