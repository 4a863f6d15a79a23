using System.Collections;
using vantrel.content;
using vrk.core.archetypes;
using vrk.core.errors;

namespace vantrel.looks;

/// <summary>Has the server keep how the player wants to look in matches. Whoever runs it says so if it fails.</summary>
public abstract class SetPlayerAccountLook : Command, IFailable
{
    /// <summary>The error's message is the server's reason, in the player's language.</summary>
    public ErrorInfo Status { get; private set; }

    /// <param name="message">The request.</param>
    /// <param name="refusal">The error's code if the server refuses it.</param>
    protected IEnumerator ask<TSuccess, TFailure>(object message, int refusal)
        where TSuccess : VRKEvent
        where TFailure : VRKEvent, ILookRefusal
    {
        var request = new WriteToSessionAndAwaitResponse<TSuccess, TFailure>(SessionProvider.Find(), message);
        yield return request;
        Status = request.GetStatus(refusal, static answer => answer.Reason?.DisplayText);
    }
}

public sealed class SetPlayerAccountTotem(ArchetypeID totemArchetypeID) : SetPlayerAccountLook
{
    public const int SelectTotemFailedErrorCode = 2384;

    protected override IEnumerator execute() => Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_48")
        ? ask<SelectCosmeticSucceeded, SelectCosmeticFailed>(new SelectTotem(totemArchetypeID), SelectTotemFailedErrorCode)
        : ask<SelectTotemSucceeded, SelectTotemFailed>(new SelectTotem(totemArchetypeID), SelectTotemFailedErrorCode);
}

public sealed class SetPlayerAccountCardBack(ArchetypeID cardBackArchetypeID) : SetPlayerAccountLook
{
    public const int SelectCardBackFailedErrorCode = 2385;

    protected override IEnumerator execute() =>
        ask<SelectCosmeticSucceeded, SelectCosmeticFailed>(new SelectCardBack(cardBackArchetypeID), SelectCardBackFailedErrorCode);
}

public sealed class SetPlayerAccountPlaymatSkins(IReadOnlyList<ArchetypeID> playmatSkinArchetypeIDs) : SetPlayerAccountLook
{
    public const int SelectPlaymatSkinsFailedErrorCode = 2386;

    protected override IEnumerator execute() =>
        ask<SelectCosmeticSucceeded, SelectCosmeticFailed>(new SelectPlaymatSkins(playmatSkinArchetypeIDs), SelectPlaymatSkinsFailedErrorCode);
}
