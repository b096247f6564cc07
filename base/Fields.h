#pragma once

// A record's one list of fields. Readers and writers visit it, and each field travels under its own name:
//
//     struct Tower {                              struct LevelUpTowerReq : ReqParam {
//         int64_t _idx = 0;                           int64_t _idx = 0;
//         int _level = 0;
//                                                     MORE_FIELDS(ReqParam, _idx)
//         FIELDS(_idx, _level)                    };
//     };
//
// What is left out of the list stays at home. Where a member is computed, the function is written by hand:
// f("_isMixed", self.IsMixed()) is sent and never read.

#define FIELDS(...)                            \
    template <class Self, class F>             \
    static void Fields(Self& self, F& f) {     \
        FIELDS_EACH(FIELDS_VISIT, __VA_ARGS__) \
    }

// The fields of the record that this one derives from, then its own.
#define MORE_FIELDS(Base, ...)                 \
    template <class Self, class F>             \
    static void Fields(Self& self, F& f) {     \
        Base::Fields(self, f);                 \
        FIELDS_EACH(FIELDS_VISIT, __VA_ARGS__) \
    }

#define FIELDS_VISIT(name) f(#name, self.name);

// The columns of a table's row, which have the names of their members without the underscore: COLUMNS(_id, _name).
#define COLUMNS(...)                       \
    template <class Self, class F>         \
    static void Fields(Self& self, F& f) { \
        EACH_COLUMN(__VA_ARGS__)           \
    }

// The same within a function that is written by hand, for a row that has other columns, too.
#define EACH_COLUMN(...) FIELDS_EACH(COLUMNS_VISIT, __VA_ARGS__)
#define COLUMNS_VISIT(name) f(&#name[1], self.name);

// Applies a macro to each argument: a macro cannot call itself, so it leaves a call behind that the next scan expands.
// There are scans for 86 arguments; one more does not compile.
#define FIELDS_EACH(macro, ...) __VA_OPT__(FIELDS_SCAN(FIELDS_STEP(macro, __VA_ARGS__)))
#define FIELDS_STEP(macro, first, ...) macro(first) __VA_OPT__(FIELDS_AGAIN FIELDS_PARENS(macro, __VA_ARGS__))
#define FIELDS_AGAIN() FIELDS_STEP
#define FIELDS_PARENS ()
#define FIELDS_SCAN(...) FIELDS_SCAN3(FIELDS_SCAN3(FIELDS_SCAN3(FIELDS_SCAN3(__VA_ARGS__))))
#define FIELDS_SCAN3(...) FIELDS_SCAN2(FIELDS_SCAN2(FIELDS_SCAN2(FIELDS_SCAN2(__VA_ARGS__))))
#define FIELDS_SCAN2(...) FIELDS_SCAN1(FIELDS_SCAN1(FIELDS_SCAN1(FIELDS_SCAN1(__VA_ARGS__))))
#define FIELDS_SCAN1(...) __VA_ARGS__
