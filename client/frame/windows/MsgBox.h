#pragma once

#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

// Small boxes with a message and one or two buttons. They lie above all popups except PopupLock and PopupWait.
class MsgBox : public SingleComponent<MsgBox, Component> {
public:
    static constexpr int BaseDepth = 80000;
    static constexpr int DepthInterval = 10;

    NESTED_ENUM(MSGBOXTYPE, None, MsgBox_One, MsgBox_Two, MsgBox_One_Big, Max);
    using enum MSGBOXTYPE;

    // Gets the box and the pressed button. The callback has to close the box itself.
    using PopupMessage = Callback<void(SceneObject&, UIButton&)>;

    static MsgBox& Instance();

    // Without a callback, any button closes the box.
    Ref<SceneObject> Show(MSGBOXTYPE popup, std::string_view msg, PopupMessage callBack = {});
    Ref<SceneObject> Show(MSGBOXTYPE popup, int languageID, PopupMessage callBack = {});
    void Close(Ref<SceneObject> popup);
    bool CloseAndCheckYes(SceneObject& box, const UIButton& button);  // always closes the box; returns true for "Yes"
    // Presses the button with which the back key closes the top box. Returns false if there is none.
    bool CloseTopMsg();

    void ChangeDepth(SceneObject& popup, int depth);
    void ChangeNotice(SceneObject& popup, int languageID);  // sets the title

    bool IsMsgBoxOpen() const { return !_msgList.empty(); }
    bool CheckOpenPopup() const { return IsMsgBoxOpen(); }
    int CheckOpenPopupCount() const { return static_cast<int>(_msgList.size()); }
    int GetNextPopupDepth() const;

private:
    struct Box {
        Ref<SceneObject> object;
        PopupMessage callBack;
    };

    void SetupInteraction(SceneObject& box);
    void Message(SceneObject& box, UIButton& button);

    std::vector<Box> _msgList;  // the top box comes last
};

// Marks a box that the back key doesn't close.
class MsgBoxIgnoreBackButton : public Component {};
