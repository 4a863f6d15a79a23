using System.Collections;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.looks.choices;

/// <summary>Gives the player the totem that everybody gets once: the one they choose, if there is a choice.</summary>
public sealed class SelectFreeTotem : Command
{
    public const string ContextName = "TotemSelectContext";

    /// <summary>How long players wait for the server, in seconds. It asks them again the next time.</summary>
    private const float patience = 10;

    private VantrelFreeTotemChoices? choices;

    /// <summary>Whether they have chosen it themselves.</summary>
    public bool PlayerSelectedTotem { get; private set; }

    /// <summary>Something else has led the player on from there, such as a match that they are in.</summary>
    public bool WasLeft { get; private set; }

    private static bool isSettled => AccountProvider.Find() is not { Initialized: true, Account: var account }
        || account.GetAttribute(VantrelAttributes.VantrelFreeTotemChoice).Value == true;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<VantrelFreeTotemChoices>(take);

        try
        {
            session.Write(new VantrelRequestFreeTotemChoices());
            yield return new While(() => choices is null).InterruptAfter(patience);
        }
        finally
        {
            session.RemoveListener<VantrelFreeTotemChoices>(take);
        }

        if (choices is not { Choices: [var first, ..] offered })
        {
            yield break;
        }

        var collection = Collection.Find();
        var chosen = first;

        if (offered.FindAll(totem => collection.GetTotalCount(totem) == 0) is { Count: > 0 } missing)
        {
            var (selection, state) = (new SelectedTotem(), new PlayerAcknowledgementState());
            ContextObjectUtil.CreateContextObject(ContextName).Add(selection, new FreeTotemContext(missing), state);

            try
            {
                var visit = new VisitScreen(VtrScenes.TotemSelect, () => state.Acknowledged);
                yield return visit;
                WasLeft = visit.WasLeft;

                if (!state.Acknowledged)
                {
                    yield break;
                }
            }
            finally
            {
                ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
            }

            (chosen, PlayerSelectedTotem) = (selection.Totem, true);
        }

        session.Write(new VantrelFreeTotemSelection(chosen));
        yield return new While(static () => !isSettled).InterruptAfter(patience).WithSpinnerWithoutMessage();
    }

    private void take(VantrelFreeTotemChoices message) => choices = message;
}

/// <summary>Does that for a player who hasn't had the choice yet.</summary>
public sealed class PresentPendingTotemChoice : Command, IInterruptable
{
    /// <summary>They have gone somewhere else instead, and are asked again when they come home.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt() => Interrupted = true;

    protected override IEnumerator execute()
    {
        if (AccountProvider.Find() is { Initialized: true, Account: var account }
            && account.GetAttribute(VantrelAttributes.VantrelFreeTotemChoice).Value != true)
        {
            var choice = new SelectFreeTotem();
            yield return choice;
            Interrupted |= choice.WasLeft;
        }
    }
}

[VrkJsonMessage]
public sealed class VantrelRequestFreeTotemChoices;

public sealed class VantrelFreeTotemChoices : NetworkMessageEvent
{
    [JsonName("choices")]
    public List<ArchetypeID> Choices { get; set; } = [];
}

[VrkJsonMessage]
public sealed class VantrelFreeTotemSelection(ArchetypeID? choice)
{
    [JsonName("choice")]
    public ArchetypeID? Choice => choice;
}
