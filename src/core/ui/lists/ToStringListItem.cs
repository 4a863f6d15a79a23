namespace vrk.core.ui.lists;

/// <summary>Shows what anything reads as a text, with the <see cref="StringRenderer"/> on the same object.</summary>
public class ToStringListItem : Component, IListItem
{
    private StringRenderer stringRenderer = null!;
    private string? data;

    /// <summary>The text. Null shows the renderer's default.</summary>
    public object? Data
    {
        get => data;
        set
        {
            data = value?.ToString();
            render();
        }
    }

    public bool Selected { get; set; }

    public int Index { get; set; }

    protected override void OnCreated() => stringRenderer = this.GetComponentOrThrow<StringRenderer>();

    // It may have got its data already.
    protected override void OnStarted() => render();

    private void render()
    {
        if (data is null)
        {
            stringRenderer.RenderDefault();
        }
        else
        {
            stringRenderer.Render(data);
        }
    }
}
