namespace Engine;

/// <summary>What is drawn, compared with what stands there already.</summary>
public enum Comparison : byte
{
    Never,
    Less,
    Equal,
    LessOrEqual,
    Greater,
    NotEqual,
    GreaterOrEqual,
    Always,
}

/// <summary>What becomes of a pixel's mark.</summary>
public enum MarkDeed : byte
{
    Keep,
    Clear,

    /// <summary>It becomes the reference.</summary>
    Replace,
    Increase,
    Decrease,
}

public sealed record DepthState(Comparison Compare = Comparison.LessOrEqual, bool Writes = true);

/// <summary>Every pixel carries a mark, 0 at first. Only where the reference compares with it so, something is drawn.</summary>
/// <param name="Pass">Where it is drawn.</param>
/// <param name="Fail">Where the mark forbids it.</param>
/// <param name="DepthFail">Where something stands before it.</param>
public sealed record StencilState(
    byte Reference,
    Comparison Compare = Comparison.Always,
    MarkDeed Pass = MarkDeed.Keep,
    MarkDeed Fail = MarkDeed.Keep,
    MarkDeed DepthFail = MarkDeed.Keep
);

/// <summary>None: as the material has it.</summary>
public sealed record DrawState(DepthState? Depth, StencilState? Stencil);

/// <summary>When a pass has its turn.</summary>
public enum PassMoment : byte
{
    BeforeSolid,
    AfterSolid,
    AfterSeeThrough,
}

/// <summary>Draws the meshes of some layers once more.</summary>
/// <param name="Layers">One bit for each.</param>
/// <param name="Instead">Stands in for their own materials; none: they look as ever.</param>
/// <param name="FromQueue">Only materials with a queue from here to <paramref name="ToQueue"/>.</param>
public sealed record DrawPass(
    int Layers,
    Material? Instead = null,
    int FromQueue = 0,
    int ToQueue = int.MaxValue,
    DrawState? State = null,
    PassMoment Moment = PassMoment.AfterSolid
);
