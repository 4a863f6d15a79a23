namespace vantrel.match.sequences;

/// <summary>A command of which nothing is seen if what it belongs to isn't shown.</summary>
public interface ISuppressableCommand
{
    bool Suppressed { set; }
}
