/*
 * Turns a store's text messages into typed calls. Each event has a public method that takes the
 * text and a protected one of the same name that a subclass fills in; the arguments alone decide
 * which is meant. Messages with content go through Read and Text, so a missing field arrives as an
 * empty string.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

public class ErrorMsg
{
    public string errMsg = "";
}

public sealed class UserInfo : ErrorMsg
{
    public string uid = "", userName = "", token = "";
}

/// <summary>Hears another family of stores, whose answers are JSON texts. No store of this edition belongs to it.</summary>
public abstract class QuickListener : Component
{
    protected abstract void onInitSuccess();
    protected abstract void onInitFailed(ErrorMsg message);
    protected abstract void onLoginSuccess(UserInfo userInfo);
    protected abstract void onLoginFailed(ErrorMsg errMsg);
    protected abstract void onLogoutSuccess();
    protected abstract void onRegister();

    /// <summary>
    /// The text is dropped; calling without an argument picks the abstract overload, not this
    /// method again.
    /// </summary>
    public void onInitSuccess(string msg) => onInitSuccess();
    public void onInitFailed(string msg) => onInitFailed(new ErrorMsg { errMsg = Text(Read(msg), "msg") });
    public void onLoginFailed(string msg) => onLoginFailed(new ErrorMsg { errMsg = Text(Read(msg), "msg") });
    public void onLogoutSuccess(string msg) => onLogoutSuccess();
    public void onRegister(string msg) => onRegister();

    public void onLoginSuccess(string msg)
    {
        var answer = Read(msg);
        onLoginSuccess(new UserInfo
        {
            uid = Text(answer, "userId"),
            token = Text(answer, "userToken"),
            userName = Text(answer, "userName"),
            errMsg = Text(answer, "msg")
        });
    }

    /// <summary>
    /// If TryRead gives null, an empty record takes its place, and all fields then read as empty.
    /// </summary>
    static Record Read(string message) => SaveJson.TryRead(message) ?? [];
    /// <summary>
    /// Interpolation makes "" of null and "12" of the number 12, so an id may come as a number or
    /// as text.
    /// </summary>
    static string Text(Record answer, string name) => $"{answer.GetValueOrDefault(name)}";
}
