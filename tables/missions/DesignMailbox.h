#pragma once

#include "tables/reading/TableBase.h"

// The sender and the text of a mail.
struct DesignMailboxData {
    int _id = 0;
    int _addresser = 0;
    int _description = 0;
    int _time = 0;

    COLUMNS(_id, _addresser, _description, _time)
};
class DesignMailbox : public Table<DesignMailboxData> {};
