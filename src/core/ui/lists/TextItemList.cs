using vrk.core.binding.instantiation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>Shows texts, such as what could complete what somebody writes. Items that are left over wait for the next texts.</summary>
public class TextItemList : Component
{
    private readonly List<SceneObject> instantiatedItems = [];

    /// <summary>It has a <see cref="Text"/> on it or below it.</summary>
    [Authored]
    private SceneObject itemTemplate = null!;

    /// <summary>Whether items leave the place that the template has.</summary>
    [Authored]
    private bool zeroOutNewItem = true;

    public void SetItems(IEnumerable<string> texts)
    {
        var count = 0;

        foreach (var text in texts)
        {
            if (count == instantiatedItems.Count)
            {
                instantiatedItems.Add(InstantiateUtil.Instantiate(itemTemplate, Transform, zeroOutNewItem));
            }

            var item = instantiatedItems[count++];
            item.SetActive(true);
            item.GetComponentInChildren<Text>()!.Value = text;
        }

        for (; count < instantiatedItems.Count; count++)
        {
            instantiatedItems[count].SetActive(false);
        }
    }

    /// <summary>Selects the first item, if there is one.</summary>
    public void Select()
    {
        if (instantiatedItems.Count > 0 && EventSystem.Current is var events && events.Exists())
        {
            events.Select(instantiatedItems[0]);
        }
    }

    protected override void OnStarted() => itemTemplate.SetActive(false);
}
