#pragma once

#include <string>
#include <vector>

#include "base/EnumNames.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SingleComponent.h"

// Small boxes with a text and one or two buttons, above all popups.
class MsgBox : public SingleComponent<MsgBox, Component> {
public:
    static constexpr int BaseDepth = 80000;
    static constexpr int DepthInterval = 10;

    NESTED_ENUM(MSGBOXTYPE, None, MsgBox_One, MsgBox_Two, MsgBox_One_Big, Max);
    using enum MSGBOXTYPE;

    // The box and the button that was pressed. The call closes the box itself.
    using PopupMessage = Callback<void(SceneObject&, UIButton&)>;

    static MsgBox& Instance();

    // Without a call, any button closes the box.
    Ref<SceneObject> Show(MSGBOXTYPE popup, std::string_view msg, PopupMessage callBack = {});
    Ref<SceneObject> Show(MSGBOXTYPE popup, int languageID, PopupMessage callBack = {});
    void Close(Ref<SceneObject> popup);
    bool CloseWithYes(SceneObject& box, const UIButton& button);  // closes it in any case; true when that was "Yes"
    bool CloseTopMsg();  // as its button would; false when there is none for the back key

    void ChangeDepth(SceneObject& popup, int depth);
    void ChangeNotice(SceneObject& popup, int languageID);  // the title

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

    std::vector<Box> _msgList;  // the last is the top one
};

// On a box: the back key does not press its button.
class MsgBoxIgnoreBackButton : public Component {};
