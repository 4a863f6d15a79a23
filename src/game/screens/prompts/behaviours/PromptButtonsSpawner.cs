using vrk.core.binding.instantiation;
using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vantrel.prompts.behaviours;

/// <summary>
/// Makes the buttons of a prompt on its object, each with the template for its type. The one that "back" presses stands first, whatever it says: the
/// answer that changes nothing has its place. The main one comes after all others, and keys begin there.
/// </summary>
public sealed class PromptButtonsSpawner : Subscriber<PromptButtonsData>
{
    [Authored]
    private List<ButtonProtoByType> buttonPrototypesByType = [];

    [Authored]
    private CreateInputContext? context;

    [Authored]
    private EnterAndEscape? keys;

    /// <summary>Keeps the first button apart, where that is an answer that changes nothing.</summary>
    [Authored]
    private RowLayout? row;

    private readonly List<PromptButtonRenderer> buttonInstances = [];

    protected override void modelChanged()
    {
        foreach (var old in buttonInstances)
        {
            Destruction.Destroy(old.Object);
        }

        buttonInstances.Clear();
        var buttons = Model!.Buttons.Select(static (button, index) => (button.ChoiceData, index));

        foreach (var (choice, index) in buttons.OrderBy(static button => placeOf(button.ChoiceData)))
        {
            var prototype = buttonPrototypesByType.Single(entry => entry.ButtonType == choice.ButtonType).ButtonPrototype;
            var button = InstantiateUtil.Instantiate(prototype, Transform, zeroTransform: false);
            button.ButtonIndex = index;
            buttonInstances.Add(button);

            if (keys.Exists() && choice.IsBack)
            {
                keys.Refusal = button.GetComponentOrThrow<Selectable>();
            }
        }

        if (row.Exists())
        {
            row.IsFirstApart = Model.Buttons is [_] || Model.Buttons.Any(static button => button.ChoiceData.IsBack);
        }

        if (context.Exists() && buttonInstances.Count > 0)
        {
            var main = buttonInstances.FindLast(button => Model.Buttons[button.ButtonIndex].ChoiceData.ButtonType == PromptChoice.ButtonTypes.Green);
            context.BeginAt((main.Exists() ? main : buttonInstances[^1]).GetComponentOrThrow<Selectable>());
        }
    }

    private static int placeOf(PromptChoice choice) => choice.IsBack ? 0 : choice.ButtonType == PromptChoice.ButtonTypes.Green ? 2 : 1;

    public sealed class ButtonProtoByType
    {
        [Authored]
        public PromptChoice.ButtonTypes ButtonType;

        [Authored]
        public PromptButtonRenderer ButtonPrototype = null!;
    }
}
