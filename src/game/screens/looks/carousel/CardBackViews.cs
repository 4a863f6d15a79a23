using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.tooltips;

namespace vantrel.looks.carousel;

/// <summary>Takes a card back. The account tells when it is there.</summary>
public sealed class SelectCardBackButton : Subscriber<ArchetypeComponent>
{
    public void Event_SelectCardBack()
    {
        if (Model is not null)
        {
            SessionProvider.Find().Write(new SelectCardBack(Model.ArchetypeID));
        }
    }
}

/// <summary>Locks a card back that the player doesn't have, and says how to get it.</summary>
public sealed class ShowCardBackOwnedStatus : VersionedSubscriber<ProductData>
{
    [Authored]
    private SceneObject lockedObject = null!;

    private Collection collection = null!;

    protected override ulong version => base.version + collection.Version;

    protected override void start() => collection = Collection.Find();

    protected override void dirtyUpdate()
    {
        var isOwned = collection.GetTotalCount(Model!.ArchetypeID) > 0;
        this.GetComponentOrThrow<StringTooltipSource>().TooltipString = isOwned ? "" : Model.TryGetOne<DescriptionLookup>()?.Description ?? "";
        lockedObject.SetActive(!isOwned);
    }
}

/// <summary>Tells whether a card back is the one that the account has chosen.</summary>
public sealed class EventsForDefaultCardBack : Subscriber<ArchetypeComponent>
{
    [Authored("isDefault")]
    public SceneEvent IsDefault { get; } = new();

    [Authored("notDefault")]
    public SceneEvent NotDefault { get; } = new();

    private ulong checkedVersion;
    private bool? told;

    protected override void modelChanged() => check(AccountProvider.Find());

    /// <summary>The session may end before the screen goes.</summary>
    protected override void update()
    {
        if (AccountProvider.Find() is { Initialized: true } player && player.Account.Version != checkedVersion)
        {
            check(player);
        }
    }

    private void check(AccountProvider player)
    {
        checkedVersion = player.Account.Version;
        var isCurrent = Model?.ArchetypeID == player.Account.GetAttribute(VantrelAttributes.SelectedCardBack).Value;

        if (Model is not null && isCurrent != told)
        {
            told = isCurrent;
            (isCurrent ? IsDefault : NotDefault).Invoke();
        }
    }
}
