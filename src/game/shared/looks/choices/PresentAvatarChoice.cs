using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.navigation;
using vantrel.profile;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.looks.choices;

/// <summary>Has the player choose who stands for them. It leaves them on that screen.</summary>
public sealed class PresentAvatarChoice : Command
{
    public const string ContextName = "PresentAvatarChoiceContext";

    /// <summary>Null until the player has confirmed it, and if there was nothing to choose.</summary>
    public ArchetypeID? ChosenAvatar { get; private set; }

    /// <summary>Something else has led the player on from there, such as a friend who wants to play.</summary>
    public bool WasLeft { get; private set; }

    /// <summary>All that the player can have, in the store's order.</summary>
    public static ArchetypeComponent[] FindAvatars()
    {
        var archetypes = Archetypes.Find();
        return
        [
            .. from owned in Collection.Find().CardCounts
               select (owned.Value.Total, Archetype: archetypes.TryGetArchetype(owned.Key, out var archetype) ? archetype : null) into known
               where known.Archetype is { } avatar
                   && avatar.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Avatar
                   && (known.Total > 0 || avatar.GetAttribute(VantrelAttributes.NeedToBuy).Value != true)
               orderby known.Archetype.GetAttribute(VantrelAttributes.ProductSortOrder).Value
               select known.Archetype,
        ];
    }

    public override string ToString() => "[PresentAvatarChoice]";

    protected override IEnumerator execute()
    {
        if (FindAvatars().Length == 0)
        {
            yield break;
        }

        var (state, selection) = (new PlayerAcknowledgementState(), new PlayerDataSelection());
        ContextObjectUtil.CreateContextObject(ContextName).Add(state, selection);

        try
        {
            var visit = new VisitScreen(VtrScenes.AvatarChoice, () => state.Acknowledged);
            yield return visit;
            WasLeft = visit.WasLeft;
            ChosenAvatar = state.Acknowledged ? selection.SelectedData?.TryGetOne<ArchetypeComponent>()?.ArchetypeID : null;
        }
        finally
        {
            ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        }
    }
}

/// <summary>Has a player who hasn't chosen yet do that.</summary>
public sealed class PresentPendingAvatarChoice : Command, IInterruptable
{
    /// <summary>They have gone somewhere else instead, and are asked again when they come home.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt() => Interrupted = true;

    protected override IEnumerator execute()
    {
        if (AccountProvider.Find() is not { Initialized: true, Account: var account } || account.HasAvatarSet())
        {
            yield break;
        }

        var choice = new PresentAvatarChoice();
        yield return choice;
        Interrupted |= choice.WasLeft;

        if (choice.ChosenAvatar is { } avatar)
        {
            yield return new KeepChosenAvatar(avatar);
        }
    }
}

/// <summary>Has the server keep what the player has chosen there, and tells them why if it doesn't.</summary>
public sealed class KeepChosenAvatar(ArchetypeID avatar) : Command
{
    protected override IEnumerator execute()
    {
        var save = new SetPlayerAccountAvatar(avatar);
        yield return save.WithSpinnerWithoutMessage();

        // Of a session that has ended they read elsewhere.
        if (save.FailureMessage is { } reason && SessionProvider.Find() is { Initialized: true })
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(reason));
        }
    }
}
