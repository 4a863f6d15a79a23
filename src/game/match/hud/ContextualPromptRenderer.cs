using System.Collections;
using System.Globalization;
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
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>
/// Says in one sentence what the player is asked on the board. Questions that a dialog asks are written there, until it is put aside. Why
/// something isn't possible is read in the same place, and for that long there is nothing else.
/// </summary>
public sealed class ContextualPromptRenderer : Component
{
    private readonly HashSet<BaseAttribute> tracked = [];

    [Authored]
    private Text textField = null!;

    private Selection? selection;
    private DialogSelectionResponder? dialog;
    private FailFeedbackLine? refusal;
    private TauntSelectionStatus? taunts;

    /// <summary>What goes with the text.</summary>
    [Authored]
    private SceneObject frame = null!;

    /// <summary>What the text follows from: only another one has it written anew.</summary>
    private (ISelectionNode? Node, int Chosen, ulong Values, bool IsAside, bool IsRefused, string Told) shown;

    /// <summary>What is said for a while in place of all else; empty for nothing.</summary>
    private string told = "";
    private int tellings;

    /// <summary>Says something else for some seconds. It ends early when something newer is said.</summary>
    public IEnumerator Tell(string text, float seconds)
    {
        var number = ++tellings;
        told = text;

        for (var end = Time.Now + seconds; number == tellings && Time.Now < end;)
        {
            yield return null;
        }

        if (number == tellings)
        {
            told = "";
        }
    }

    protected override void OnStarted() => write("");

    protected override void OnFrame()
    {
        // They come and go with the match.
        var node = selection.Exists() || Finder.TryFind(out selection) ? selection.CurrentChoice : null;
        var isAside = (dialog.Exists() || Finder.TryFind(out dialog)) && dialog.IsPutAside;
        var isRefused = (refusal.Exists() || Finder.TryFind(out refusal)) && refusal.IsShown;
        var said = told.Length == 0 && (taunts.Exists() || Finder.TryFind(out taunts)) ? taunts.GetTauntPromptText ?? "" : told;
        var now = (node, (node as IEntityListSelection)?.PreviousSelections.Count ?? 0, versionOfValues(), isAside, isRefused, said);

        if (now != shown)
        {
            tracked.Clear();
            write(isRefused ? "" : said.Length > 0 ? said : node is null || (isAskedElsewhere(node) && !isAside) ? "" : describe(node));
            shown = now with { Item3 = versionOfValues() };
        }
    }

    private bool isAskedElsewhere(ISelectionNode node) =>
        node is IMulliganChoice || PromptUtil.IsReveal(node) || (dialog.Exists() && dialog.IsForDialog(node));

    private static string describe(IEntityListSelection list, string prompt) =>
        string.Format(CultureInfo.CurrentCulture, prompt, list.PreviousSelections.Count + 1, list.MaxToSelect);

    /// <summary>The card that asks, and before it the ability of that card.</summary>
    private static IReadOnlyList<IHasAttributes> findSources(ISelectionNode node, VantrelEntities match)
    {
        if (node.Root is not IEntityListSelection { PreviousSelections: [var first, ..] } || match.Find(first) is not { } card)
        {
            return [];
        }

        var ability = findAbility(node);
        var source = ability is null ? null : card.Children.FirstOrDefault(child => child.GetAttribute(VantrelAttributes.AbilityDefs).Value?.Contains(ability) == true);
        return source is null ? [card] : [source, card];
    }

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
        var prompt = (actual is null ? null : OfferPrompt.Of(node, actual)) ?? node.Prompt?.DisplayText ?? "";

        if (node is not IEntityListSelection list || prompt.Length == 0)
        {
            return prompt;
        }

        prompt = describe(list, prompt);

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

    private void write(string text)
    {
        textField.Value = text;

        ((RectTransform)frame.Transform).AnchoredPosition = WaterLine.Place;
        frame.SetActive(text.Length > 0);
    }
}
