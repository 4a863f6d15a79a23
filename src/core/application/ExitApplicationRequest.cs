using vrk.core.endorsement;

namespace vrk.core.application;

/// <summary>May the application quit?</summary>
public class ExitApplicationRequest : Request;
