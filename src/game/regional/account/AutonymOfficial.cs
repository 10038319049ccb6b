namespace Brinefang;

/// <summary>
/// A login by the game's own form, for stores without a partner; this edition has none. What was typed waits among the protected texts
/// while the service needs more time, and goes when it knows.
/// </summary>
public sealed class AutonymOfficial : AutonymInfo
{
    const string NameKey = "IDname", CardKey = "IDcard";

    public override void login(Action callback, bool silent)
    {
        Forget();
        if (!RixPVPManager.Instance.HasUserID) callback();
        else if (ProtectedTexts.Get(NameKey) is { } name && ProtectedTexts.Get(CardKey) is { } card) AskForName(callback, name, card);
        else AutonymManager.Instance.getAutonym(RixPVPManager.Instance.UserID, age =>
        {
            setAge(age);
            callback();
        }, callback, () =>
        {
            if (silent) callback();
            else AskForName(callback, "", "");
        });
    }

    void AskForName(Action callback, string name, string card)
    {
        GUIRoot.Instance.SetSpinner(false);
        var form = BrinAPI.showOnPopup("prefabs/PopupRealName", "RIX_REALNAME_POPUP_TITLE", answer =>
        {
            if (answer == UIPopup.ECloseAction.PopupXButton) ForgetTyped();
            callback();
        }, alwaysShowClose: true).Get<CNRealNamePopup>()!;
        (form.m_nameInputField.Text, form.m_cardIDInputField.Text) = (name, card);
        form.Step(RixPVPManager.Instance.UserID, age =>
        {
            ForgetTyped();
            setAge(age);
            Close();
        }, () =>
        {
            ProtectedTexts.Set(NameKey, form.m_nameInputField.Text);
            ProtectedTexts.Set(CardKey, form.m_cardIDInputField.Text);
            Close();
        });

        void Close() => BrinAPI.getUIPopup(form.Transform).Close(UIPopup.ECloseAction.AcceptButton);
    }

    static void ForgetTyped()
    {
        ProtectedTexts.Delete(NameKey);
        ProtectedTexts.Delete(CardKey);
    }
}
