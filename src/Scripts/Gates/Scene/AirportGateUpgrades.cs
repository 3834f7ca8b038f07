namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Core.Observer;

/// <summary>How a gate looks: locked, for sale, a building site, or built up to its rank; and the arrow when it can grow.</summary>
public sealed class AirportGateUpgrades : Component, IObserver<PlayerMoneyModel>, IObserver<WarehouseResourcesModel>
{
    private const float GrowTime = 0.5f,
        SeatDelay = 0.2f;

    [Authored]
    private SceneObject _lockObject,
        _plusSign,
        _stopSignObject,
        _plot,
        _site,
        _stewardessSeat,
        _upgradeArrow;

    /// <summary>What only a built gate has: things that grow out of the ground, and texts that come after them.</summary>
    [Authored]
    private SceneObject[] _furniture = [],
        _canvases = [];

    [GetComponentInChildren(true)]
    private GateUpgradeHelper[] _upgradeHelpers = [];
    private AirportGate _view = null!;
    private GateUpgradable? _gate;
    private int _drawnRank;
    private bool _canShowArrowInTutorial,
        _isArrowStale;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public void Initialization(AirportGate view, GateUpgradable gate)
    {
        (_view, _gate) = (view, gate);
        Hear(gate.OnPurchaseType, (_, state) => OnPurchaseType(state));
        Hear(gate.OnUpgradeStateChanged, (_, _) => _isArrowStale = true);
        this.Observe(PlayerMoneyModel);
        this.Observe(WarehouseResourcesModel);
        Show(gate.PurchaseType);
    }

    private void OnPurchaseType(ePurchaseType state)
    {
        if (state == ePurchaseType.Locked)
            return;
        Show(state);
        if (state == ePurchaseType.Purchased)
            Grow();
    }

    private void Show(ePurchaseType state)
    {
        bool isBuilt = state == ePurchaseType.Purchased;
        (_plusSign.IsActive, _site.IsActive) = (state == ePurchaseType.AvailableToPurchase, state == ePurchaseType.Building);
        _plot.IsActive = !isBuilt && !_site.IsActive;
        _lockObject.IsActive = _plot.IsActive && !_plusSign.IsActive;
        _stopSignObject.IsActive = !isBuilt;
        foreach (var part in _furniture.Concat(_canvases).Append(_stewardessSeat))
            part.IsActive = isBuilt;
        (_drawnRank, _isArrowStale) = (_gate!.CurrentRank, true);
        if (isBuilt)
            Array.ForEach(_upgradeHelpers, helper => helper.DrawInitialization(_drawnRank));
    }

    private void Grow()
    {
        Array.ForEach(_canvases, canvas => canvas.IsActive = false);
        _stopSignObject.IsActive = true;
        var growth = new Sequence(this).Append(_stopSignObject.Transform.ScaleTo(0, GrowTime).With(Ease.InBack));
        foreach (var part in _furniture.Append(_stewardessSeat))
        {
            part.Transform.LocalScale = Vector3.Zero;
            growth.Insert(part == _stewardessSeat ? SeatDelay : 0, part.Transform.ScaleTo(1, GrowTime).With(Ease.OutBack));
        }
        growth.OnComplete(() =>
        {
            Show(ePurchaseType.Purchased);
            _view.AddCrew();
        });
    }

    public void OnObjectChanged(PlayerMoneyModel model) => _isArrowStale = true;

    public void OnObjectChanged(WarehouseResourcesModel model) => _isArrowStale = true;

    public void SetCanShowArrowInTutorial() =>
        (_canShowArrowInTutorial, _isArrowStale) = (_canShowArrowInTutorial || TutorialsManager.IsRunning, true);

    protected override void OnLateFrame()
    {
        if (_gate is not { IsGatePurchased: true } gate)
            return;
        if (gate.CurrentRank != _drawnRank)
        {
            _drawnRank = gate.CurrentRank;
            Array.ForEach(_upgradeHelpers, helper => helper.DrawUpgrade(_drawnRank));
        }
        if (_isArrowStale)
            _upgradeArrow.IsActive = CanGrow(gate) && (_canShowArrowInTutorial || !TutorialsManager.IsRunning);
        _isArrowStale = false;
    }

    private bool CanGrow(GateUpgradable gate) =>
        gate is { IsMaxRank: false, UpgradeState: eUpgradeState.Finished }
        && (gate.UpgradeStatus == eUpgradeStatus.Rank ? GatesModel.CanRankUpgradeGate(gate) : GatesModel.CanLevelUpgradeGate(gate));
}

/// <summary>One part of a gate, with a look for each rank. A look that is named again stays.</summary>
public sealed class GateUpgradeHelper : Component
{
    [Authored]
    public SceneObject[] Upgrades { get; private set; } = [];
    private int _previewLevel;

    public bool TryDrawUpgrade() => _previewLevel < Upgrades.Length;

    public void DrawInitialization(int level)
    {
        if (Choose(level) is { } look)
            Array.ForEach(Upgrades, each => each.IsActive = each == look);
    }

    public void DrawUpgrade(int level)
    {
        if (Choose(level) is not { } look)
            return;
        if (level > Upgrades.Length)
            look.Transform.DoFancyPunchScale(0.85f, 1.15f, 0.6f);
        else
            foreach (var each in Upgrades.Distinct())
                Run(each.Transform.SetActiveWithScale(each == look));
    }

    private SceneObject? Choose(int level) => (_previewLevel = Math.Min(Upgrades.Length, level)) < 1 ? null : Upgrades[_previewLevel - 1];
}

/// <summary>An hourglass bobs over a gate that is slowed down, in the place of its arrow.</summary>
public sealed class AirportGateDebuffs : Component
{
    [Authored]
    private SceneObject _debuffViewObject,
        _upgradeArrow;

    [Authored]
    private float _animSpeed = 2.5f,
        _animOffset = 0.5f;
    private Vector3 _start;

    public void Initialization(GateUpgradable gate)
    {
        _start = _debuffViewObject.Transform.LocalPosition;
        Hear(gate.OnDebuffsUpdated, _ => Check(gate));
        Hear(gate.OnPurchaseType, (_, _) => Check(gate));
        Check(gate);
    }

    private void Check(GateUpgradable gate) =>
        _upgradeArrow.IsActive = !(_debuffViewObject.IsActive = gate.IsGatePurchased && gate.HasAnyDebuff);

    protected override void OnFrame()
    {
        if (_debuffViewObject.IsActive)
            _debuffViewObject.Transform.LocalPosition =
                _start + Vector3.UnitY * _animOffset * (float)Math.Abs(Math.Sin(Time.Now * _animSpeed));
    }
}

/// <summary>Marks the gate whose window is open.</summary>
public sealed class AirportGateOutline : Component
{
    [Authored]
    private SceneObject _baseOutline;

    [Authored]
    private SceneObject[] _highlighted = [];

    public void SetOutline() => Highlight(true);

    public void DisableOutline() => Highlight(false);

    public void ShowBaseOutline(bool shows) => _baseOutline.IsActive = shows;

    private void Highlight(bool isOn)
    {
        foreach (var renderer in _highlighted.SelectMany(thing => thing.AllBelow<MeshRenderer>(true)))
            renderer.SetHighlight(isOn);
    }
}
