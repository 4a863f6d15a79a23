namespace vrk.core.match.messages;

/// <summary>Something that the server has the client do which the rules of the match know nothing of. Subclasses tell what.</summary>
[TypeHinting("name")]
public class ClientAction
{
    /// <summary>Whether the player has to see first what was told before. All else is done as soon as it is told.</summary>
    public virtual bool IsShown => false;
}
