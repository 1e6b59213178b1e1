namespace LocalServer;

/// <summary>A request as it was received: nothing in it has been checked.</summary>
/// <param name="Session">Id of the session; "" before the login.</param>
/// <param name="Path">A group and an action, such as "hero/wear_item", or a group alone.</param>
/// <param name="IdempotencyKey">
/// The same when the game repeats a request because the answer was lost. The saved answer is then sent again, and nothing is
/// paid, given or drawn twice. "" for requests that aren't repeated.
/// </param>
/// <param name="Price">See <see cref="Const.PRICE_HEADER"/>; "" for none.</param>
internal sealed record RawRequest(
    string Session, string Path, IReadOnlyDictionary<string, string> Form, string IdempotencyKey = "",
    string Price = "")
{
    /// <summary>The value of a form field, "" if it is missing.</summary>
    public string Text(string field) => Form.GetValueOrDefault(field, "");
}
