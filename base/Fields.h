#pragma once

// Declares the fields of a record once, for all readers and writers. Each field is stored and sent under the name of
// its member:
//
//     struct Tower {                              struct LevelUpTowerReq : ReqParam {
//         int64_t _idx = 0;                           int64_t _idx = 0;
//         int _level = 0;
//                                                     MORE_FIELDS(ReqParam, _idx)
//         FIELDS(_idx, _level)                    };
//     };
//
// Members that aren't listed are neither stored nor sent. For computed members, write the Fields function by hand:
// f("_isMixed", self.IsMixed()) is sent but never read.

#define FIELDS(...)                            \
    template <class Self, class F>             \
    static void Fields(Self& self, F& f) {     \
        FIELDS_EACH(FIELDS_VISIT, __VA_ARGS__) \
    }

// Like FIELDS, for a derived record: visits the fields of Base first, then its own.
#define MORE_FIELDS(Base, ...)                 \
    template <class Self, class F>             \
    static void Fields(Self& self, F& f) {     \
        Base::Fields(self, f);                 \
        FIELDS_EACH(FIELDS_VISIT, __VA_ARGS__) \
    }

#define FIELDS_VISIT(name) f(#name, self.name);

// Like FIELDS, for a row of a design table. Columns are named like their members without the underscore:
// COLUMNS(_id, _name).
#define COLUMNS(...)                       \
    template <class Self, class F>         \
    static void Fields(Self& self, F& f) { \
        EACH_COLUMN(__VA_ARGS__)           \
    }

// Visits columns inside a hand-written Fields function, for a row that also has columns with other names.
#define EACH_COLUMN(...) FIELDS_EACH(COLUMNS_VISIT, __VA_ARGS__)
#define COLUMNS_VISIT(name) f(&#name[1], self.name);

// Applies a macro to each argument. A macro can't call itself, so each step leaves a call that the next scan expands.
// The scans suffice for 86 arguments; more don't compile.
#define FIELDS_EACH(macro, ...) __VA_OPT__(FIELDS_SCAN(FIELDS_STEP(macro, __VA_ARGS__)))
#define FIELDS_STEP(macro, first, ...) macro(first) __VA_OPT__(FIELDS_AGAIN FIELDS_PARENS(macro, __VA_ARGS__))
#define FIELDS_AGAIN() FIELDS_STEP
#define FIELDS_PARENS ()
#define FIELDS_SCAN(...) FIELDS_SCAN3(FIELDS_SCAN3(FIELDS_SCAN3(FIELDS_SCAN3(__VA_ARGS__))))
#define FIELDS_SCAN3(...) FIELDS_SCAN2(FIELDS_SCAN2(FIELDS_SCAN2(FIELDS_SCAN2(__VA_ARGS__))))
#define FIELDS_SCAN2(...) FIELDS_SCAN1(FIELDS_SCAN1(FIELDS_SCAN1(FIELDS_SCAN1(__VA_ARGS__))))
#define FIELDS_SCAN1(...) __VA_ARGS__
