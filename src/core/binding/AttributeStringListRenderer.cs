using vrk.core.ui.lists;

namespace vrk.core.binding;

/// <summary>Shows the elements of a list in the <see cref="ItemList"/> on its object.</summary>
public class AttributeStringListRenderer : AttributeRenderer
{
    private ItemList itemList = null!;

    protected override void OnCreated() => itemList = GetComponent<ItemList>()!;

    protected override void start()
    {
        itemList.SetData(null);
        base.start();
    }

    protected override void Render(object? attrValue) => itemList.SetData(attrValue is null ? null : ElementsOf(attrValue));
}
