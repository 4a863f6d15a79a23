using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>A card that was in a pack.</summary>
public sealed class DealtCard : Component
{
    [Authored]
    private SubscriptionProvider card = null!;

    [Authored]
    private SceneObject news = null!;

    private bool isNew;

    public void Show(DataComposition item)
    {
        card.Data = item;
        isNew = item.TryGetOne<OpenedCard>() is { IsNew: true };
        news.SetActive(false);
    }

    /// <summary>Marks it if it is new.</summary>
    /// <returns>Whether it is.</returns>
    public bool Mark()
    {
        news.SetActive(isNew);
        return isNew;
    }
}
