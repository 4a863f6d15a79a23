using vrk.core.endorsement;

namespace vrk.core.client;

/// <summary>May the application quit?</summary>
public class ExitApplicationRequest : Request;
