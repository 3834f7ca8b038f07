namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;

/// <summary>Takes the luggage of those who have boarded.</summary>
public sealed class GateConveyor : Component
{
    [Authored]
    private ConveyorMovement _conveyorMovement;

    [Authored]
    private Transform _luggageSpawnPlace,
        _luggageDestroyPlace;

    [Inject]
    public ConveyorLuggageFactory ConveyorLuggageFactory { get; set; }

    public void CreateLuggage(eLuggageType type)
    {
        _conveyorMovement.AddLuggageToConveyor(
            ConveyorLuggageFactory.Create(new(type, _luggageSpawnPlace.Position)),
            _luggageDestroyPlace.Position
        );
        _conveyorMovement.StartConveyorMovement();
    }

    public void CompleteLuggageCheckIn() => _conveyorMovement.CompleteCheckIn();
}

/// <summary>A belt that runs for a moment with each new bag, and at the end of a boarding until it is empty.</summary>
public sealed class ConveyorMovement : Component
{
    private const float RunTime = 1.8f,
        Speed = 1,
        SlatGap = 0.5f; // seconds, metres a second, metres

    [Authored]
    private Transform _slats;

    [Authored]
    private ConveyorRibbons _ribbons;
    private readonly List<ConveyorLuggage> _conveyorLuggages = [];
    private Vector3 _luggageStopPosition;
    private float _conveyorMovementTime,
        _travelled;
    private bool _onCompleteLuggageCheckIn;

    public void StartConveyorMovement() => _conveyorMovementTime = RunTime;

    public void CompleteCheckIn() => _onCompleteLuggageCheckIn = _conveyorLuggages.Count > 0;

    public void AddLuggageToConveyor(ConveyorLuggage luggage, Vector3 luggageStopPosition)
    {
        _conveyorLuggages.Add(luggage);
        _luggageStopPosition = luggageStopPosition;
    }

    protected override void OnFrame()
    {
        if (_conveyorMovementTime <= 0 && !_onCompleteLuggageCheckIn)
            return;
        float step = Speed * Time.Frame;
        _conveyorMovementTime -= Time.Frame;
        _slats.LocalPosition = -Vector3.UnitX * (_travelled = (_travelled + step) % SlatGap);
        foreach (var luggage in _conveyorLuggages)
            luggage.Transform.Position -= Vector3.UnitX * step;
        while (_conveyorLuggages is [var first, ..] && first.Transform.Position.X <= _luggageStopPosition.X)
        {
            _conveyorLuggages.RemoveAt(0);
            first.Destroy();
            _ribbons.Push();
        }
        _onCompleteLuggageCheckIn &= _conveyorLuggages.Count > 0;
    }

    protected override void OnDestroy() => _conveyorLuggages.ForEach(luggage => luggage.Alive()?.Destroy());
}

/// <summary>The rubber strips of a belt's tunnel.</summary>
public sealed class ConveyorRibbons : Component
{
    [Authored]
    private Animator _conveyorRibbonsAnimation;

    public void Push() => _conveyorRibbonsAnimation.SetTrigger("Move");
}

/// <summary>A bag on a belt.</summary>
public sealed class ConveyorLuggage : PoolBehaviour
{
    [Authored]
    public eLuggageType LuggageType { get; private set; }

    [Authored]
    private ModelRenderer _bag;

    [Authored]
    private Tint[] _tints = [];

    public override Type ComponentBindType => typeof(ConveyorLuggage);

    public override void OnReuseObject(PoolObject poolObject) => _bag.Tint = Game.Current.LookChance.Of(_tints);
}

public sealed record ConveyorLuggageArgs(eLuggageType Type, Vector3 Position) : IComponentFactoryArgs;

public sealed class ConveyorLuggageFactory : ComponentArrayFactory<ConveyorLuggageArgs, ConveyorLuggage>
{
    public override ConveyorLuggage Create(ConveyorLuggageArgs args)
    {
        var luggage = PoolManager.Take(TemplateOrFirst(template => template.LuggageType == args.Type));
        luggage.Transform.Position = args.Position;
        return luggage;
    }
}
