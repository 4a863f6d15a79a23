namespace vantrel.commands;

/// <summary>Asks the game server for something that the player wants, and tells them if it refuses or says nothing.</summary>
/// <param name="request">The message.</param>
/// <param name="reasonOf">Why the server refuses.</param>
/// <param name="answers">Tells the answer from others of its kind; null if there are none.</param>
/// <param name="refuses">The same for refusals.</param>
public sealed class AskServer<TAnswer, TRefusal>(
    object request, Func<TRefusal, string?> reasonOf, Func<TAnswer, bool>? answers = null, Func<TRefusal, bool>? refuses = null)
    : ErrorableRequest<TAnswer, TRefusal>
    where TAnswer : VRKEvent
    where TRefusal : VRKEvent
{
    protected override void sendRequest() => Session.Write(request);

    protected override bool isAnswer(TAnswer message) => answers?.Invoke(message) != false;

    protected override bool isRefusal(TRefusal message) => refuses?.Invoke(message) != false;

    protected override string? getErrorMessage(TRefusal message) => reasonOf(message);

    protected override void requestComplete() => TellFailure();
}
