/*
 * Makes the prompt for the choice that is open on the board. CurrentPrompt first lets a taunt
 * message through, then compares the node, the number of picks, the attribute versions and the
 * dialog's state with those of the cached text. Only a difference leads to describe, which fills
 * in values from the sources that findSources names and records the attributes it used in tracked.
 */
using vantrel.cards.archetypes;
using vantrel.match.cards;
using vantrel.match.dialogs;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.ui.text;

namespace vantrel.match.hud;

/// <summary>Says what the player is asked on the board. Questions that a dialog asks are written there, until that is put aside.</summary>
public sealed class CurrentSelectionPromptDisplay(Selection selection) : PromptDisplay
{
    /// <summary>
    /// Filled by the token parser while a prompt is made, and read by versionOfValues to notice
    /// when one of those values changes.
    /// </summary>
    private readonly HashSet<BaseAttribute> tracked = [];
    private RevealDialogInstantiator? dialogs;
    private TauntSelectionStatus? taunts;
    private string cachedPrompt = "";

    /// <summary>What the prompt follows from: only another one has it made anew.</summary>
    private (ISelectionNode? Node, int Chosen, ulong Values, bool IsAside) cachedFor;

    public override string CurrentPrompt
    {
        get
        {
            // The taunt message goes before everything else and leaves the cache as it is.
            if ((taunts.Exists() || Finder.TryFind(out taunts)) && taunts.GetTauntPromptText is { Length: > 0 } missing)
            {
                return missing;
            }

            var node = selection.Exists() ? selection.CurrentChoice : null;
            var isAside = (dialogs.Exists() || Finder.TryFind(out dialogs)) && dialogs.RevealIsCollapsed;
            // The pick count is compared because the same node can gain picks and then need
            // another sentence.
            var now = (node, (node as IEntityListSelection)?.PreviousSelections.Count ?? 0, versionOfValues(), isAside);

            if (now != cachedFor)
            {
                // Attributes of the previous prompt would otherwise go on causing rebuilds.
                tracked.Clear();
                // A mulligan has no prompt here, even with the dialog put aside.
                cachedPrompt = node is null or IMulliganChoice || (PromptUtil.IsForDialog(node) && !isAside) ? "" : describe(node);
                // Describing has refilled tracked, so the sum is taken again. Had the old
                // attributes summed to 5 and the new ones to 9, keeping 5 would force a needless
                // rebuild at the next read.
                cachedFor = now with { Item3 = versionOfValues() };
            }

            return cachedPrompt;
        }
    }

    /// <summary>The card that asks, and before it the ability of that card, or else the first of the cards that are offered.</summary>
    private static IReadOnlyList<IHasAttributes> findSources(ISelectionNode node, VantrelEntities match)
    {
        if (node.Root is IDetailedCustomChoice options)
        {
            var asker = match.Find(options.SourceEntity);
            // Once a cost context with entity data is open, its children are on offer instead of
            // the root's choices.
            var offered = node is ICostedSelection { CostedSelectionContext.EntityData: { } paid } ? paid.Children ?? [] : options.Choices;
            var first = findAbility(asker, options.ChoiceAbilityID) ?? (IHasAttributes?)offered.FirstOrDefault()?.Attributes;
            // The order is kept, ability or offered card before the asker, and whatever wasn't
            // found drops out.
            return [.. new[] { first, asker }.OfType<IHasAttributes>()];
        }

        // Elsewhere the first pick at the root is the card that asks. Before there is one, no
        // source is known.
        if (node.Root is not IEntityListSelection { PreviousSelections: [var begun, ..] } || match.Find(begun) is not { } card)
        {
            return [];
        }

        return findAbility(card, findAbility(node)) is { } source ? [source, card] : [card];
    }

    private static EntityComponent? findAbility(EntityComponent? card, AbilityID? ability) => ability is null ? null
        : card?.Children.FirstOrDefault(child => child.GetAttribute(VantrelAttributes.AbilityDefs).Value?.Contains(ability) == true);

    /// <summary>
    /// Walks from the node up to the root, so the ability named closest to the open question wins.
    /// </summary>
    private static AbilityID? findAbility(ISelectionNode? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (node is IActionSelection { SelectedAbility: { } chosen })
            {
                return chosen;
            }

            if (node is SelectionWithTargetsNode targets && targets.GetSelectionParams.GetValueOrDefault("AbilityID") is { } named)
            {
                return new AbilityID(named.ToString()!);
            }
        }

        return null;
    }

    /// <summary>
    /// While nothing is tracked this is 0, so only the other parts of the key can call for a new
    /// prompt.
    /// </summary>
    private ulong versionOfValues()
    {
        var version = 0ul;

        foreach (var attribute in tracked)
        {
            version += attribute.Version;
        }

        return version;
    }

    private string describe(ISelectionNode node)
    {
        var actual = Finder.TryFind(out MatchQueues? queues) ? queues.GetSelectionTimeline?.Entities : null;
        // TurnPrompt has the first say, but needs the entities. Without them, or if it returns
        // null, the node's own text is used.
        var prompt = (actual is null ? null : TurnPrompt.Of(node, actual)) ?? node.Prompt?.DisplayText ?? "";

        if (node is not IEntityListSelection list || prompt.Length == 0)
        {
            return prompt;
        }

        prompt = PromptUtil.CountPicks(prompt, list);

        // Without entities or sources the tokens can't be looked up, so the text is returned with
        // only its picks counted.
        if (actual is null || findSources(node, actual) is not { Count: > 0 } sources)
        {
            return prompt;
        }

        var match = Finder.TryFind<AnimationMatchData>();
        prompt = DynamicTextParser.ParseText(
            prompt, token => VantrelDynamicTextParser.ParseTokenToEntityValue(token, tracked, VantrelAttributes.Definitions, match, actual, sources));

        // A sentence without any of its values says nothing.
        return tracked.Count == 0 || tracked.Any(static attribute => attribute.ObjectValue is not null) ? prompt : "";
    }
}
