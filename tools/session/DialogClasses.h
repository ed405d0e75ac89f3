#pragma once
#include <set>
#include <string>

/// The classes in the sources that derive from `BaseDlg` and from which nothing derives.
std::set<std::string> dialogClasses();
