namespace vrk.core.localization;

/// <summary>A text for the player, known by its key.</summary>
public class LocalizableText(string id)
{
    public string ID { get; } = id.Trim('$');

    /// <summary>The text in the player's language.</summary>
    public virtual string DisplayText => L.LT(ID);

    public override string ToString() => DisplayText;
}
