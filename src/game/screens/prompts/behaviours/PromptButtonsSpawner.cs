using vrk.core.binding.instantiation;
using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vantrel.prompts.behaviours;

/// <summary>
/// Makes the buttons of a prompt on its object, each with the template for its type. The main one stands last, and keys begin there. "Back"
/// presses the one that is meant for it.
/// </summary>
public sealed class PromptButtonsSpawner : Subscriber<PromptButtonsData>
{
    [Authored]
    private List<ButtonProtoByType> buttonPrototypesByType = [];

    [Authored]
    private CreateInputContext? context;

    [Authored]
    private EnterAndEscape? keys;

    private readonly List<PromptButtonRenderer> buttonInstances = [];

    protected override void modelChanged()
    {
        foreach (var old in buttonInstances)
        {
            Destruction.Destroy(old.Object);
        }

        buttonInstances.Clear();
        var buttons = Model!.Buttons.Select(static (button, index) => (button.ChoiceData.ButtonType, index));

        foreach (var (type, index) in buttons.OrderBy(static button => button.ButtonType == PromptChoice.ButtonTypes.Green))
        {
            var prototype = buttonPrototypesByType.Single(entry => entry.ButtonType == type).ButtonPrototype;
            var button = InstantiateUtil.Instantiate(prototype, Transform, zeroTransform: false);
            button.ButtonIndex = index;
            buttonInstances.Add(button);

            if (keys.Exists() && Model.Buttons[index].ChoiceData.IsBack)
            {
                keys.Refusal = button.GetComponentOrThrow<Selectable>();
            }
        }

        if (context.Exists() && buttonInstances is [.., var main])
        {
            context.BeginAt(main.GetComponentOrThrow<Selectable>());
        }
    }

    public sealed class ButtonProtoByType
    {
        [Authored]
        public PromptChoice.ButtonTypes ButtonType;

        [Authored]
        public PromptButtonRenderer ButtonPrototype = null!;
    }
}
