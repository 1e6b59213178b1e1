namespace LocalServer;

/// <summary>
/// Thrown to refuse a request. The game gets the error code, and no change of the request is saved, so checks and payments can
/// come in any order.
/// </summary>
/// <param name="value">Data that the game needs to handle the error, as JSON; null for none.</param>
/// <param name="why">Written to the log; "" for refusals that happen in normal play.</param>
internal sealed class Refused(ErrorCode code, string why = "", string? value = null) : Exception(why)
{
    public ErrorCode Code { get; } = code;

    public string? Value { get; } = value;
}
