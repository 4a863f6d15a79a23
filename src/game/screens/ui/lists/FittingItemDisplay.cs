using System.Collections;
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.ui.lists;

/// <summary>Items in rows: as many to a page as there is room for.</summary>
public abstract class FittingItemDisplay : InstantiatePaginatedItemDisplay
{
    /// <summary>Between two of them.</summary>
    [Authored]
    private float spacing = 40;

    /// <summary>The arrows between pages, for as long as there are several.</summary>
    [Authored]
    private SceneObject pager = null!;

    [Authored]
    private Text pageNumber = null!;

    private ulong shownVersion;
    private bool isBuilt;

    private int fitting
    {
        get
        {
            var (room, item) = (((RectTransform)Transform).Size, ((RectTransform)itemPrefab!.Transform).Size);
            return along(room.X, item.X) * along(room.Y, item.Y);
        }
    }

    protected override IEnumerator start()
    {
        // Only then is it known how much room there is. What is made early in a frame is whole when it is drawn.
        yield return Pause.EndOfFrame;
        yield return null;
        fit();
        isBuilt = true;

        // Whoever knew the room earlier shows them by now.
        if (itemCount == 0)
        {
            rebuild();
        }
    }

    /// <summary>Others may have shown their pages with the same arrows meanwhile.</summary>
    protected override void OnEnabled() => shownVersion = 0;

    protected override void OnFrame()
    {
        if (!isBuilt)
        {
            return;
        }

        if (countPerPage != fitting)
        {
            fit();
            createItems();
        }

        if (shownVersion != Version)
        {
            shownVersion = Version;
            pager.SetActive(itemCount > countPerPage);
            pageNumber.Value = string.Create(CultureInfo.CurrentCulture, $"{CurrentPage + 1} / {(itemCount + countPerPage - 1) / countPerPage}");
        }
    }

    /// <summary>Makes all items anew, on the page that the player sees.</summary>
    protected void rebuild()
    {
        if (isBuilt)
        {
            itemCount = setupItemList();
            createItems();
        }
    }

    /// <summary>Has a page hold as many as there is room for now.</summary>
    protected void fit() => countPerPage = fitting;

    private int along(float room, float item) => Math.Max(1, (int)((spacing + room) / (spacing + item)));
}
