namespace vrk.core.match.messages;

/// <summary>Something that the server has the client do which the rules of the match know nothing of. Subclasses tell what.</summary>
[TypeHinting("name")]
public class ClientAction;
