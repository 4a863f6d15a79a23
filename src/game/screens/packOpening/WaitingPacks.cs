using vantrel.store;
using vrk.core.archetypes;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.packOpening;

/// <summary>The packs that are still to be opened. A press brings those of another set to the front.</summary>
public sealed class WaitingPacks : Component
{
    [Authored]
    private SceneObject next = null!;

    [Authored]
    private Art picture = null!;

    [Authored]
    private Text count = null!;

    /// <summary>For the other sets. Each is a button with a picture.</summary>
    [Authored]
    private Button[] others = [];

    [Authored]
    private Art[] otherPictures = [];

    private readonly List<ProductData> shown = [];

    /// <summary>Brings one to the front.</summary>
    [Authored]
    public SceneEvent<ArchetypeID> OnChosen { get; } = new();

    public void Choose(int index) => OnChosen.Invoke(shown[index].ArchetypeID);

    /// <param name="front">The one that is opened next; null if there is none.</param>
    public void Show(ProductData? front, IOpenPackModel model)
    {
        next.SetActive(front is not null);
        shown.Clear();

        if (front is not null)
        {
            picture.Of = front.CardImage ?? "";
            count.Value = L.LT("packopening.left", model.OpenablePackCount);
            shown.AddRange(Finder.FindOrThrow<ProductProvider>().All
                .Where(pack => pack.ProductType == ProductTypes.Packs && pack.SetNumber != front.SetNumber
                    && Equals(model.GetNextPackIDToOpen(pack.SetNumber), pack.ArchetypeID))
                .Take(others.Length));
        }

        for (var i = 0; i < others.Length; i++)
        {
            others[i].SetActive(i < shown.Count);

            if (i < shown.Count)
            {
                otherPictures[i].Of = shown[i].CardImage ?? "";
            }
        }
    }
}
