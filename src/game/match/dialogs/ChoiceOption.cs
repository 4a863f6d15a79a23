using vantrel.cards.data;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.dialogs;

/// <summary>One of the options of a <see cref="ChoiceDialog"/>: a card, or words with a sign.</summary>
public sealed class ChoiceOption : Component, IEnterHandler, ISelectHandler, ICancelHandler
{
    /// <summary>For words that stand alone, such as a number.</summary>
    private const float largeWords = 42;
    private const float smallWords = 26;

    [Authored]
    private Button button = null!;

    [Authored]
    private SubscriptionProvider? card;

    /// <summary>Has what marks it as an answer that counts at once.</summary>
    [Authored]
    private SubscriptionProvider? answer;

    [Authored]
    private Text? label;

    [Authored]
    private Icon? sign;

    /// <summary>Tells for how many cards this one stands.</summary>
    [Authored]
    private StackCountDisplay? count;

    /// <summary>What lies over options that can't be chosen.</summary>
    [Authored]
    private SceneObject? shade;

    /// <summary>Lies around cards that can be chosen.</summary>
    [Authored]
    private SceneObject? glow;

    /// <summary>What marks those that are chosen already.</summary>
    [Authored]
    private SceneObject? mark;

    /// <summary>What is said below it.</summary>
    [Authored]
    private Text note = null!;

    [Authored]
    private ClipPlayer rise = null!;

    private ChoiceDialog dialog = null!;
    private int index;
    private bool isChosen;
    private DataComposition? shown;

    public void Show(ChoiceDialog asking, int number, in Option option)
    {
        (dialog, index, shown, isChosen) = (asking, number, option.Card, option.Chosen);
        button.Interactable = option.Selectable;
        button.Consequence = option.IsRepeated ? Consequence.None : Consequence.Lasting;
        note.Value = option.Note ?? "";

        if (card.Exists() && option.Card is not null)
        {
            card.Data = option.Card;
        }

        if (answer.Exists() && option.Answer is not null)
        {
            answer.Data = option.Answer.Composition ?? new DataComposition(option.Answer);
        }

        if (label.Exists())
        {
            label.Value = option.Text ?? "";
            label.FontSize = sign.Exists() && option.Sign is null ? largeWords : smallWords;
        }

        if (count.Exists())
        {
            count.Show(option.Count);
        }

        if (sign.Exists())
        {
            sign.Symbol = option.Sign ?? "";
            sign.Object.SetActive(option.Sign is not null);
        }

        if (shade.Exists())
        {
            shade.SetActive(option is { Selectable: false, Chosen: false });
        }

        if (glow.Exists())
        {
            glow.SetActive(asking.IsQuestion && option is { Selectable: true, Chosen: false });
        }

        if (mark.Exists())
        {
            mark.SetActive(option.Chosen);
        }
    }

    /// <summary>Has it come up into its place after so many seconds.</summary>
    public void Rise(float delay)
    {
        rise.Play();
        rise.States[0].Time = -delay;
    }

    public void Press() => dialog.Choose(index);

    public void HandleEnter(PointerEvent pointer) => explain();

    public void HandleSelect(UiEvent cause) => explain();

    /// <summary>Takes back this choice alone.</summary>
    public void HandleCancel(UiEvent cancel)
    {
        if (isChosen)
        {
            cancel.Use();
            Press();
        }
    }

    private void explain()
    {
        if (shown is not null)
        {
            dialog.Explain(shown);
        }
    }

    /// <param name="Card">What is shown as a card; null for words.</param>
    /// <param name="Text">The words.</param>
    /// <param name="Sign">The name of an icon above them.</param>
    /// <param name="Selectable">Whether it can be chosen now.</param>
    /// <param name="Chosen">Whether it is chosen already.</param>
    /// <param name="Note">What is said below it, such as why it can't be chosen.</param>
    /// <param name="Count">For how many cards it stands.</param>
    /// <param name="Answer">Marks the only answer to a question, which can't be taken back.</param>
    /// <param name="IsRepeated">Whether players press it again and again. All else takes the time to be read first.</param>
    public readonly record struct Option(
        DataComposition? Card,
        string? Text = null,
        string? Sign = null,
        bool Selectable = true,
        bool Chosen = false,
        string? Note = null,
        int Count = 1,
        CustomChoiceSelectionData? Answer = null,
        bool IsRepeated = false);
}
