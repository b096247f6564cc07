#pragma once

#include "tables/reading/TableBase.h"

// Who writes a mail, and what.
struct DesignMailboxData {
    int _id = 0;
    int _addresser = 0;
    int _description = 0;
    int _time = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("id", self._id);
        f("addresser", self._addresser);
        f("description", self._description);
        f("time", self._time);
    }
};
class DesignMailbox : public Table<DesignMailboxData> {};
