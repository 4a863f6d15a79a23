using vantrel.context;
using vantrel.match.selection;
using vantrel.match.sequences.replay;
using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>
/// The one sentence on the board. Several may want to say something: each has a <see cref="PromptDisplay"/> in a context of its own. While
/// players read why something isn't possible, which stands in the same place, there is nothing else, and while they look back nothing is asked.
/// </summary>
public sealed class ContextualPromptRenderer : Component
{
    /// <summary>Of the contexts. The last one that has something to say counts.</summary>
    [Authored]
    private List<string> contextNames = [];

    [Authored]
    private Text textField = null!;

    /// <summary>What goes with the text.</summary>
    [Authored]
    private SceneObject frame = null!;

    private FailFeedbackLine? refusal;

    protected override void OnStarted() => write("");

    protected override void OnFrame()
    {
        var isRefused = (refusal.Exists() || Finder.TryFind(out refusal)) && refusal.IsShown;
        var looksBack = Finder.TryFind(out ReplayState? past) && past.Replaying;
        var prompt = isRefused || looksBack ? "" : findPrompt();

        if (prompt != textField.Value)
        {
            write(prompt);
        }
    }

    private string findPrompt()
    {
        for (var i = contextNames.Count - 1; i >= 0; i--)
        {
            if (ContextObjectUtil.GetContextObjectByComponent<PromptDisplay>(contextNames[i]) is { CurrentPrompt: { Length: > 0 } prompt })
            {
                return prompt;
            }
        }

        return "";
    }

    private void write(string text)
    {
        textField.Value = text;
        ((RectTransform)frame.Transform).AnchoredPosition = WaterLine.Place;
        frame.SetActive(text.Length > 0);
    }
}
