using vrk.core.errors;

namespace vrk.core.draft;

/// <summary>Why something about a draft wasn't done.</summary>
public static class DraftErrorCodes
{
    public const int PREFIX = 4100000;
    public const int UNSPECIFIC = PREFIX;
    public const int CANT_OBTAIN_LOCK = PREFIX + 1;
    public const int SCHEDULED_DRAFT_EXPIRED = PREFIX + 2;
    public const int ALREADY_IN_DRAFT = PREFIX + 3;
}
