namespace vrk.core.match.selection;

/// <summary>What the player is asked, in the server's words.</summary>
public sealed class SelectionPromptModel : VersionedModel
{
    private LocalizableTextVariables? prompt;

    /// <summary>Empty while something else is more important.</summary>
    public string Text => IsPromoting ? "" : prompt?.DisplayText ?? "";

    public TextVariables? PromptVars => prompt?.TextVars;

    public bool IsPromoting
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                markDirty();
            }
        }
    }

    public void Follow(ISelectionNode? node)
    {
        if (prompt != node?.Prompt)
        {
            prompt = node?.Prompt;
            markDirty();
        }
    }
}
