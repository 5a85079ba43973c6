/*
 * Carries the scene's bodies through a Box2D world and tells shapes and bodies what they touch.
 * Both enter and leave the lists of one shared solver at once, but get their fixtures and values
 * only in a step. A step brings the fixtures up to date, loads the bodies, runs the solver in
 * several parts, writes the results back to the objects and last compares the contacts with those
 * of the step before. The order matters: masses are reckoned from fixtures, and handlers find the
 * objects already moved.
 */
#include "engine/physics/physics.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <glm/ext/matrix_transform.hpp>
#include <map>
#include <utility>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/physics/body.h"
#include "engine/physics/body_shape.h"
#include "engine/world/world_view.h"

namespace {

constexpr int VELOCITY_ITERATIONS = 8;
constexpr int POSITION_ITERATIONS = 3;

b2Vec2 ToSolver(Vec2 point) { return {point.x, point.y}; }
Vec2 FromSolver(b2Vec2 point) { return {point.x, point.y}; }

/// From an object's own space to that of an object above it.
glm::mat4 MatrixUpTo(Ref<Object> object, Ref<Object> above) {
    // The object's own matrix is included, that of `above` is not. `above` must be the object
    // itself or one over it, since the walk ends nowhere else.
    glm::mat4 matrix(1);
    for (; object != above; object = object->Parent())
        matrix = object->LocalMatrix(object->Parent()->Bounds()) * matrix;
    return matrix;
}

glm::mat4 MatrixInWorld(Ref<Object> object) { return MatrixUpTo(object, object->GetAbove<WorldView>()->world); }

/// A shape as it lies on its body: a box's corners, a circle's centre, or a chain's points with the solid side at their
/// left.
struct Outline {
    std::vector<Vec2> points;
    float radius = 0;

    // Lets `Shape` see whether a fixture still fits.
    bool operator==(const Outline&) const = default;

    static Outline Of(Ref<BodyShape> shape, const glm::mat4& matrix) {
        const Rect box = shape->object->Bounds();
        // The matrix's first two columns are where it takes the unit steps along x and y, so their
        // lengths are the scale.
        const Vec2 across(matrix[0]);
        const Vec2 up(matrix[1]);
        Outline outline{shape->points};
        if (shape->form == BodyShape::Form::Box) outline = {{box.min, box.At({1, 0}), box.max, box.At({0, 1})}};
        // The smaller side decides, so that the circle stays within its box: 4 by 2 at scale 1
        // gives radius 1.
        if (shape->form == BodyShape::Form::Circle)
            outline = {{box.Centre()},
                       std::min(glm::length(across) * box.Size().x, glm::length(up) * box.Size().y) / 2};
        for (Vec2& point : outline.points) point = Vec2(matrix * glm::vec4(point, 0, 1));
        // A negative cross product means that the matrix swaps left and right. Unscaled axes give
        // 1 * 1 < 0 * 0, which is false, so the points are reversed; with x scaled by -1 it is -1
        // < 0, and they keep their order. Only a chain depends on this, as Box2D finds a box's
        // hull itself.
        const bool isMirrored = across.x * up.y < across.y * up.x;
        if (!isMirrored) std::ranges::reverse(outline.points);
        return outline;
    }
};

struct SolverBody {
    Ref<Body> body;
    b2Body* solved;
    /// In the world, as the step began.
    Vec2 start;
};

struct SolverShape {
    Ref<BodyShape> shape;
    // The body above it when `Shape` last looked. Null if there was none, and the fixture then
    // sits on the ground.
    Ref<Body> body;
    /// Null until a step has made it.
    b2Fixture* fixture = nullptr;
    Outline outline;
};

/// One side of a contact.
struct Side {
    Ref<BodyShape> shape;
    Ref<Object> object;
    Ref<Body> body;
};

struct Meeting {
    Side one;
    Side other;
    Vec2 point;
    bool isTrigger;

    // Each side hears about the other. The references are tested just before each call, because a
    // shape on the ground has no body and an earlier handler may have destroyed either.
    void Tell(Event<Contact> ContactEvents::* event) const {
        for (const auto& [to, about] : {std::pair(one, other), std::pair(other, one)}) {
            const Contact contact{about.object, point, isTrigger};
            if (to.shape) (to.shape->contacts.*event)(contact);
            if (to.body) (to.body->contacts.*event)(contact);
        }
    }
};

/// By the numbers of the two shapes' showings, the lower first.
using Meetings = std::map<std::pair<uintptr_t, uintptr_t>, Meeting>;

/// The solver's world, and what stands for our bodies and shapes in it.
struct Solver {
    // Gravity of length 1, so that a body's gravity scale is its acceleration: 9.8 pulls it down
    // by 9.8.
    b2World world{{0, -1}};
    // A default definition makes a static body at the origin, so its fixtures can use world
    // coordinates. It needs `world`, which must stay declared before it.
    b2Body* ground = MakeBody();
    std::vector<SolverBody> bodies;
    /// By the number of their showing, which their fixtures carry too.
    std::map<uintptr_t, SolverShape> shapes;
    // The last number given out. Numbers start at 1 and are not used again, so a shape that is
    // shown anew counts as another one.
    uintptr_t showings = 0;
    Meetings meetings;

    Solver() {
        world.SetAllowSleeping(false);
        // A force is applied once in `Load` and has to last through all parts of the step. Box2D
        // would otherwise clear it after the first.
        world.SetAutoClearForces(false);
    }

    b2Body* MakeBody() {
        const b2BodyDef definition;
        return world.CreateBody(&definition);
    }

    auto Find(Ref<Body> body) { return std::ranges::find(bodies, body, &SolverBody::body); }

    static void DropFixture(SolverShape& entry) {
        if (b2Fixture* fixture = std::exchange(entry.fixture, nullptr)) fixture->GetBody()->DestroyFixture(fixture);
    }

    static void MakeFixture(SolverShape& entry, uintptr_t showing, b2Body* on) {
        std::vector<b2Vec2> points;
        for (Vec2 point : entry.outline.points) points.push_back(ToSolver(point));
        const auto count = static_cast<int>(points.size());
        b2PolygonShape box;
        b2CircleShape circle;
        b2ChainShape chain;
        b2FixtureDef definition;
        switch (entry.shape->form) {
            case BodyShape::Form::Box:
                box.Set(points.data(), count);
                definition.shape = &box;
                break;
            case BodyShape::Form::Circle:
                circle.m_p = points[0];
                circle.m_radius = entry.outline.radius;
                definition.shape = &circle;
                break;
            case BodyShape::Form::Chain:
                // The two extra points carry the end edges straight on: a chain from (0, 0) to (1,
                // 0) is given (-1, 0) as the point before it. A chain needs two points at least.
                chain.CreateChain(points.data(), count, 2 * points.at(0) - points.at(1),
                                  2 * points[count - 1] - points[count - 2]);
                definition.shape = &chain;
                break;
        }
        definition.isSensor = entry.shape->isTrigger;
        // Triggers add no mass to their body. For the others only the proportions count, since
        // `Load` sets the mass itself.
        definition.density = entry.shape->isTrigger ? 0 : 1;
        definition.friction = entry.shape->friction;
        definition.userData.pointer = showing;
        entry.fixture = on->CreateFixture(&definition);
    }

    void Shape(SolverShape& entry, uintptr_t showing) {
        // A shape on the ground is measured once and stays as it was made, even if its object
        // moves.
        if (entry.fixture && !entry.body) return;
        const Ref<Object> object = entry.shape->object;
        entry.body = object->GetAbove<Body>();
        if (!entry.body) {
            entry.outline = Outline::Of(entry.shape, MatrixInWorld(object));
            return MakeFixture(entry, showing, ground);
        }
        const auto owner = Find(entry.body);
        if (owner == bodies.end()) return;
        // A solver body has only a place and an angle, so the body object's own scale must go into
        // the points.
        const glm::mat4 scale = glm::scale(glm::mat4(1), entry.body->object->scale);
        Outline outline = Outline::Of(entry.shape, scale * MatrixUpTo(object, entry.body->object));
        // Making a fixture anew would throw away the solver's contacts, so an unchanged one is
        // kept.
        if (entry.fixture && outline == entry.outline) return;
        DropFixture(entry);
        entry.outline = std::move(outline);
        MakeFixture(entry, showing, owner->solved);
    }

    // Expects the fixtures to be up to date, since the inertia comes from them.
    static void Load(SolverBody& entry, Vec2 force) {
        const Ref<Body> body = entry.body;
        b2Body& solved = *entry.solved;
        solved.SetEnabled(body->kind != Body::Kind::Off);
        solved.SetType(body->kind == Body::Kind::Dynamic ? b2_dynamicBody : b2_kinematicBody);
        entry.start = Vec2(MatrixInWorld(body->object)[3]);
        solved.SetTransform(ToSolver(entry.start), Radians(body->object->rotation));

        b2MassData spread;
        // The reset gives mass and inertia for density 1, and the inertia is then scaled along
        // with the mass. Fixtures of mass 4 on a body of mass 2 leave half the inertia.
        solved.ResetMassData();
        solved.GetMassData(&spread);
        spread.I *= Ratio(body->mass, spread.mass);
        spread.mass = body->mass;
        solved.SetMassData(&spread);

        solved.SetGravityScale(body->gravity);
        solved.SetLinearDamping(body->linearDamping);
        solved.SetAngularDamping(body->angularDamping);
        // Velocities come after the mass, because Box2D corrects them when the centre of mass
        // shifts. The force comes after the type, because a change of type clears forces.
        solved.SetLinearVelocity(ToSolver(body->velocity));
        solved.SetAngularVelocity(Radians(body->angularVelocity));
        solved.ApplyForceToCenter(ToSolver(force), true);
    }

    static void Store(const SolverBody& entry) {
        if (entry.body->kind == Body::Kind::Off) return;
        // Only the distance moved is added: from a start of (10, 5) to (10.5, 5), `at` gains (0.5,
        // 0).
        entry.body->object->at += FromSolver(entry.solved->GetPosition()) - entry.start;
        entry.body->object->rotation = Degrees(entry.solved->GetAngle());
        entry.body->velocity = FromSolver(entry.solved->GetLinearVelocity());
        entry.body->angularVelocity = Degrees(entry.solved->GetAngularVelocity());
    }

    void CollectMeetings(Meetings& found) {
        const auto side = [&](uintptr_t showing) {
            const SolverShape& entry = shapes.at(showing);
            return Side{entry.shape, entry.shape->object, entry.body};
        };
        for (b2Contact* contact = world.GetContactList(); contact; contact = contact->GetNext()) {
            // The list also holds pairs of which only the bounding boxes overlap.
            if (!contact->IsTouching()) continue;
            b2Fixture* one = contact->GetFixtureA();
            b2Fixture* other = contact->GetFixtureB();
            // Box2D may name the two in either order; sorted, 7 and 3 give the same key as 3 and
            // 7.
            const Meetings::key_type pair = std::minmax(one->GetUserData().pointer, other->GetUserData().pointer);
            const bool isTrigger = one->IsSensor() || other->IsSensor();
            b2WorldManifold manifold;
            contact->GetWorldManifold(&manifold);
            const Vec2 point = isTrigger ? Vec2() : FromSolver(manifold.points[0]);
            // The first find wins, so the point is from the earliest part in which they touched,
            // and a touch that lasts for one part still counts. The several contacts of a chain
            // with one shape become one meeting.
            found.try_emplace(pair, Meeting{side(pair.first), side(pair.second), point, isTrigger});
        }
    }

    void Tell(const Meetings& found) {
        // Replaced before any handler runs, so that `ContactsOf` already answers for this step.
        // The loops use `before` and `found`, which handlers cannot change.
        const Meetings before = std::exchange(meetings, found);
        for (const auto& [pair, meeting] : before) {
            if (!found.contains(pair)) meeting.Tell(&ContactEvents::ended);
        }
        for (const auto& [pair, meeting] : found) {
            if (shapes.contains(pair.first) && shapes.contains(pair.second)) {
                meeting.Tell(before.contains(pair) ? &ContactEvents::stayed : &ContactEvents::began);
            } else if (!before.contains(pair)) {
                // A handler has hidden one of the two before their beginning was told, so no end
                // may be told either. A meeting known from before stays, and its end follows after
                // the next step.
                meetings.erase(pair);
            }
        }
    }
};

Solver& TheSolver() {
    static Solver solver;
    return solver;
}

}  // namespace

void Physics::Step() {
    Solver& solver = TheSolver();
    if (Clock::FrameTime() == 0) {
        // Forces given while time stands still are dropped, or they would pile up and act all at
        // once.
        for (const SolverBody& entry : solver.bodies) entry.body->force = {};
        return;
    }
    for (auto& shown : solver.shapes)
        Faults::Guard(typeid(BodyShape), [&] { solver.Shape(shown.second, shown.first); });
    for (SolverBody& entry : solver.bodies)
        Faults::Guard(typeid(Body), [&] { Solver::Load(entry, std::exchange(entry.body->force, {})); });

    Meetings found;
    // A frame of 0.02 seconds becomes four parts of 0.005. Without bodies nothing is solved and
    // `found` stays empty, which ends the meetings there were.
    for (int part = 0; part < PARTS && !solver.bodies.empty(); ++part) {
        solver.world.Step(Clock::FrameTime() / PARTS, VELOCITY_ITERATIONS, POSITION_ITERATIONS);
        solver.CollectMeetings(found);
    }
    solver.world.ClearForces();
    for (const SolverBody& entry : solver.bodies) Solver::Store(entry);
    solver.Tell(found);
}

// The new solver body is static and at the origin until `Load` gives it its type and place.
void Physics::Add(Ref<Body> body) { TheSolver().bodies.push_back({body, TheSolver().MakeBody(), {}}); }

void Physics::Remove(Ref<Body> body) {
    Solver& solver = TheSolver();
    for (auto& [showing, entry] : solver.shapes) {
        // Destroying the body frees its fixtures too, so the entries must let go of theirs first.
        // The shapes stay listed and are looked at again in the next step.
        if (entry.body == body) Solver::DropFixture(entry);
    }
    const auto found = solver.Find(body);
    solver.world.DestroyBody(found->solved);
    solver.bodies.erase(found);
}

void Physics::Add(Ref<BodyShape> shape) { TheSolver().shapes[++TheSolver().showings].shape = shape; }

// The shape must have been added. Its meetings remain, so that the next `Tell` can report their
// end.
void Physics::Remove(Ref<BodyShape> shape) {
    auto& shapes = TheSolver().shapes;
    const auto found = std::ranges::find_if(shapes, [&](const auto& entry) { return entry.second.shape == shape; });
    Solver::DropFixture(found->second);
    shapes.erase(found);
}

// Answers from the last step, so a shape hidden since then may still appear.
std::vector<Contact> Physics::ContactsOf(const BodyShape* shape) {
    std::vector<Contact> contacts;
    for (const auto& [pair, meeting] : TheSolver().meetings) {
        if (meeting.one.shape == shape) contacts.push_back({meeting.other.object, meeting.point, meeting.isTrigger});
        if (meeting.other.shape == shape) contacts.push_back({meeting.one.object, meeting.point, meeting.isTrigger});
    }
    return contacts;
}
