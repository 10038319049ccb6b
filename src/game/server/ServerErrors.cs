/*
 * Gives the ways in which a command can fail a type, a message and a fixed code each. Callers
 * decide by type, as LiveEventCommands does when it keeps a CooldownError out of the log, while
 * the code serves the log line. IsInnocuousError tests with "is", so a class derived from a listed
 * one counts too, but any other new kind has to be added there to be treated as harmless.
 */
namespace Velk.Server;

/// <summary>Why a command gave no result.</summary>
public class Error(string message, int errorCode = 0)
{
    public string Message => message;
    public int ErrorCode => errorCode;
    /// <summary>
    /// GetType gives the actual class, so a timeout reads "-8:Velk.Server.TimeoutError, MSG:Timeout
    /// when connecting to server".
    /// </summary>
    public override string ToString() => $"{ErrorCode}:{GetType().FullName}, MSG:{Message}";

    /// <summary>Nobody's fault, and gone by itself: no line in the log.</summary>
    public static bool IsInnocuousError(Error? error) =>
        error is ServerConnectionError or ClientConnectionError or TimeoutError or MaintenanceError or CooldownError;
}

/// <summary>
/// The codes from -1 to -13 are taken, one for each class here; a new class needs another.
/// </summary>
public class UnknownError(string message = "Unknown error") : Error(message, -1);
public class ServerConnectionError(string message = "Connection to server failed") : Error(message, -2);

/// <summary>The server itself reports it.</summary>
public class ServerInternalError(string message = "Error occured on server", string internalName = "", string status = "") : Error(message, -3)
{
    public string InternalName => internalName;
    public string Status => status;
}

public class ClientConnectionError(string message = "No connection to internet") : Error(message, -4);

/// <summary>`About` goes into the log; the message may end with an answer that holds secrets.</summary>
public class InvalidServerResponseError(string message = "Invalid response from server", string? about = null) : Error(message, -5)
{
    /// <summary>
    /// Falls back to the whole message, so whoever puts an answer into the message has to pass a
    /// text for the log as well.
    /// </summary>
    public string About => about ?? Message;
}

public class InvalidArgumentsError(string message = "Invalid arguments") : Error(message, -6);
public class MaintenanceError(string message = "Server maintenance in progress") : Error(message, -7);
public class TimeoutError(string message = "Timeout when connecting to server") : Error(message, -8);
public class AuthenticationError(string message = "Authentication error") : Error(message, -9);
public class FileNotFoundError(string message = "File not found") : Error(message, -10);
public class FilePermissionError(string message = "File permissions invalid") : Error(message, -11);
/// <summary>
/// The format "c" doesn't depend on the culture: four and a half minutes read "00:04:30".
/// </summary>
public class CooldownError(TimeSpan remaining) : Error($"{remaining:c} until next request can be made!", -12);

/// <summary>
/// Construct looks only for keys, so one whose value is null counts as present and callers still
/// have to check types. With "score" there and "position" not, the message is "Missing parameters:
/// position".
/// </summary>
public class MissingParameterError(IEnumerable<string> names) : Error($"Missing parameters: {string.Join(',', names)}", -13)
{
    /// <summary>Null when nothing is missing.</summary>
    public static MissingParameterError? Construct(IReadOnlyDictionary<string, object?> dictionary, params IReadOnlyList<string> required) =>
        required.Where(name => !dictionary.ContainsKey(name)).ToList() is { Count: > 0 } missing ? new MissingParameterError(missing) : null;
}
