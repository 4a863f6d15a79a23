using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.selection.input;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>Asks how often the player pays for a card. That is shown large meanwhile, and what it costs goes up with each time.</summary>
internal sealed class CostedChoiceStaticSelectDialog : SelectionDialog
{
    private readonly ICostedSelection choice;
    private readonly IEntityListSelection list;

    /// <summary>A copy of the card, only to be looked at.</summary>
    private readonly EntityComponent? preview;

    /// <summary>The first time may be what the card costs anyway. Without it there is nothing to pay for.</summary>
    private readonly int free;

    public CostedChoiceStaticSelectDialog(ICostedSelection choice)
        : base(choice)
    {
        (this.choice, list) = (choice, (IEntityListSelection)choice);
        free = choice.CostedSelectionContext.FirstSelectionOverrideCost is null ? 0 : 1;
        preview = findAttributes() is { } attributes ? make(new SerializedEntity
        {
            EntityID = EntityID.MakeUp(),
            OwningPlayerID = match.Player1.Player!.OwningPlayerID,
            EntityName = "Card",
            Attributes = attributes.AsReadOnly,
        }) : null;
    }

    public override DataComposition? Subject => preview?.Composition;

    /// <summary>One of the options says that it is enough.</summary>
    public override string WayOut => "";

    /// <summary>Otherwise there is nothing to take back but the card.</summary>
    private bool isPaidFor => list.PreviousSelections.Count > free;

    protected override string prompt => choice.CostedSelectionContext.SecondaryPrompt?.DisplayText ?? base.prompt;

    /// <summary>In the order of <see cref="Choose"/>.</summary>
    public override IReadOnlyList<ChoiceOption.Option> FindOptions()
    {
        if (preview?.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Spell)
        {
            preview.ModifyAttribute(VantrelAttributes.Cost.Factory(choice.CurrentCost));
        }

        var (count, most) = (Math.Max(0, list.PreviousSelections.Count - free), list.MaxToSelect - free);
        return
        [
            isPaidFor
                ? new(Card: null, L.LT("board.cost.less"), "minus", IsRepeated: true)
                : new(Card: null, L.LT("actionButton.cancel"), "cross", Selectable: choice.MayCancel),
            new(
                Card: null,
                L.LT("board.cost.more", choice.CostedSelectionContext.Cost),
                "plus",
                Selectable: list.AvailableSelections.Count > 0,
                Note: L.LT("amplify.countOutOfTotal", count, most),
                IsRepeated: true),
            new(Card: null, L.LT("board.cost.done", choice.CurrentCost), "check", Selectable: choice.MayAdvance),
        ];
    }

    public override void Choose(int index)
    {
        switch (index)
        {
            case 0 when !isPaidFor:
                PlaymatSelections.CancelToStart();
                break;
            case 0:
                list.Unselect(list.PreviousSelections[^1]);
                break;
            case 1:
                list.Select(list.AvailableSelections[0]);

                if (list.AvailableSelections.Count == 0)
                {
                    choice.Root.Advance();
                }

                break;
            default:
                choice.Root.Advance();
                break;
        }
    }

    private MutableAttributes? findAttributes() => choice.CostedSelectionContext.EntityData switch
    {
        null => findAsker() is { } card ? new MutableAttributes(card) : null,
        { Attributes: { } told } => new MutableAttributes(told),
        { ArchetypeID: { } known } when Archetypes.Find().TryGetArchetype(known, out var archetype) => new MutableAttributes(archetype),
        _ => null,
    };
}
